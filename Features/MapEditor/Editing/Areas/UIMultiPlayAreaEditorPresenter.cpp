/*
 * Lets the player drag a frame over a village and writes the result into the map as its play area.
 * EditAsync and CreateAsync both go through Begin, which sets up the frame in world coordinates,
 * and return a task that stays open until the panel is done. Drags change only _frame;
 * OnLateUpdate draws it rounded to chunks, and ApplyRect copies it into the map on confirming or
 * buying. Finish ends the task with true, whereas destroying the panel before that restores the
 * old area and ends it with false.
 */
#include "Features/MapEditor/Editing/Areas/UIMultiPlayAreaEditorPresenter.h"

#include <algorithm>

#include "Base/Geometry/CameraTranslator.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Base/Scenes/GroundPoints.h"
#include "Data/Structures/VillageFiles.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Engine/Input/PointerEventData.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Editing/Areas/PlayMapCreator.h"
#include "Features/MapEditor/Editing/Areas/ReplaceVillageBehaviour.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Looks/Pointers/DragButton.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

void AreaSizeButtonInfo::Describe(Record<AreaSizeButtonInfo>& record) {
    using Self = AreaSizeButtonInfo;
    record.Fields<&Self::Obj, &Self::DirectionValue>();
}

void UIMultiPlayAreaEditorPresenter::OnAwake() {
    Connect(*_moveButton, [this](Vector2 delta) { _frame.Move(delta); });
    for (const AreaSizeButtonInfo& button : _sizeButtons) {
        Connect(*button.Obj, [this, sides = button.DirectionValue](Vector2 delta) { _frame.Resize(sides, delta); });
    }
}

void UIMultiPlayAreaEditorPresenter::Connect(Framework::DragButton& button, std::function<void(Vector2 delta)> drag) {
    // The frame keeps fractions that the picture does not show, so a new drag starts from the
    // rounded area that the player sees.
    button.BeginDragCallback = [this](const PointerEventData&) { _frame.Snap(); };
    button.DragCallback = [this, drag = std::move(drag)](const PointerEventData& data) {
        // Both ends are projected onto the ground, so the frame follows the finger in metres,
        // however the camera looks at it. If either end has no ground point, that step is left
        // out.
        const auto from = ScreenPointToGroundPoint(*_worldCamera, data.Position - data.Delta);
        const auto to = ScreenPointToGroundPoint(*_worldCamera, data.Position);
        if (from && to) drag((*to - *from).ToUnit2());
    };
}

Task<bool> UIMultiPlayAreaEditorPresenter::EditAsync(const VillageRecord& villageRecord,
                                                     std::shared_ptr<PlayMapEdited> playMap) {
    const CChunkRect area = playMap->Rect;
    Begin(villageRecord, std::move(playMap), area);
    _fsmController->SetStateWithoutTransition(0);
    return _completion.emplace().GetTask();
}

Task<bool> UIMultiPlayAreaEditorPresenter::CreateAsync(const VillageRecord& villageRecord,
                                                       std::shared_ptr<PlayMapEdited> playMap, Price price,
                                                       PlayMapCreateSourceInfo source) {
    const CChunkRect area = playMap->Rect.Area() > 0 ? playMap->Rect : ProposeArea(LandOf(villageRecord), source);
    Begin(villageRecord, std::move(playMap), area);
    _price = price;
    _source = std::move(source);
    // Compares addresses, so even an equal copy of the own village counts as a kept one and is
    // shown in its place.
    _village = &villageRecord == _ownVillage ? PlayMapVillage::Today : PlayMapVillage::Kept;
    if (_village == PlayMapVillage::Kept) _villageReplacer->Replace(villageRecord);
    _fsmController->SetStateWithoutTransition(1);
    _priceView->LoadContents(price,
                             _enoughChecker->Check(price) ? Framework::Affordable::Yes : Framework::Affordable::No);
    return _completion.emplace().GetTask();
}

void UIMultiPlayAreaEditorPresenter::Begin(const VillageRecord& villageRecord, std::shared_ptr<PlayMapEdited> playMap,
                                           const CChunkRect& area) {
    _playMap = std::move(playMap);
    _startRect = _playMap->Rect;
    _cellMin = _coordTranslator->ToFloating(villageRecord.ChunkMin());
    // The chunks of a map count from the first chunk of its village, and those of the frame in the
    // world. ApplyRect subtracts the same offset again.
    _frame = PlayAreaFrame(LandOf(villageRecord).Translate(_cellMin).ToUnit(), area.Translate(_cellMin));
    PlaceArea();
}

CChunkRect UIMultiPlayAreaEditorPresenter::LandOf(const VillageRecord& villageRecord) const {
    const auto& chunks = villageRecord.SiteCleanRecordSet.GetOwnedChunks((*_layouts)[villageRecord.LayoutName()]);
    if (chunks.empty()) throw InvalidOperationException("The village has no land.");
    const std::vector<CChunk2> corners(chunks.begin(), chunks.end());
    const CChunkRect land = CChunkRect::MinMax(corners);
    // MinMax measures from the first chunk to the last, so chunks 2 to 5 give 3 although they
    // cover 4.
    return {land.Min, land.Size + UChunk2::One};
}

// All land, or as much as a preset needs, in the middle of it.
CChunkRect UIMultiPlayAreaEditorPresenter::ProposeArea(const CChunkRect& land,
                                                       const PlayMapCreateSourceInfo& source) const {
    if (source.Source != PlayMapCreateSource::LoadPreset) return land;
    const PlayMapPresetInfo& preset = (*_presets)[PlayMapPresetKey(source.SourceDetail)];
    if (preset.RecommendedWidth * preset.RecommendedHeight <= 0) return land;
    const Vector2Int whole = land.Size.Untype();
    const Vector2Int size{std::min(preset.RecommendedWidth, whole.x), std::min(preset.RecommendedHeight, whole.y)};
    // With land 9 wide and a preset of 6, the area starts 1 chunk in and leaves 2 on the far side,
    // as the division rounds down.
    return {land.Min + UChunk2((whole.x - size.x) / 2, (whole.y - size.y) / 2), UChunk2(size.x, size.y)};
}

void UIMultiPlayAreaEditorPresenter::OnLateUpdate() {
    // The place on the screen depends on the camera as well as on the frame, so it is worked out
    // anew each time.
    if (_playMap) PlaceArea();
}

void UIMultiPlayAreaEditorPresenter::PlaceArea() const {
    const FChunkRect chunks = _frame.ToChunks();
    const Rect area = chunks.ToUnit();
    const Vector2 one = _cameraTranslator->WorldPositionToUIPosition(Vector3(area.Min().x, 0, area.Min().y));
    const Vector2 other = _cameraTranslator->WorldPositionToUIPosition(Vector3(area.Max().x, 0, area.Max().y));
    const Vector2 middle = (one + other) * 0.5f;
    // The corners are in UI space, while the size is set in the image's own. Its sign depends on
    // how the camera is turned, hence the absolute values below.
    const Vector3 size = _areaImage->InverseTransformVector({other.x - one.x, other.y - one.y, 0});
    _areaImage->SetPosition({middle.x, middle.y, _areaImage->Position().z});
    _areaImage->SetSize({std::abs(size.x), std::abs(size.y)});
    _width->Text = std::to_string(chunks.Size.X.GetValue());
    _length->Text = std::to_string(chunks.Size.Z.GetValue());
}

void UIMultiPlayAreaEditorPresenter::ApplyRect() const {
    const FChunkRect area = _frame.ToChunks();
    _playMap->Rect = CChunkRect(CChunk2(area.Min - _cellMin), area.Size);
}

void UIMultiPlayAreaEditorPresenter::OnConfirm() {
    ApplyRect();
    Finish();
}

void UIMultiPlayAreaEditorPresenter::Finish() {
    // Taken out first, so that OnDestroy finds no open task and leaves the new area in the map.
    const auto completion = std::exchange(_completion, std::nullopt);
    _panelExit->ExitAsync();
    if (completion) CompletionSource<bool>(*completion).TrySetResult(true);
}

void UIMultiPlayAreaEditorPresenter::HandleOnClickPurchase() {
    _purchase.Run([this] { return PurchaseAsync(); });
}

Task<> UIMultiPlayAreaEditorPresenter::PurchaseAsync() {
    // A map that is paid already costs nothing more, so a retry does not check what the player
    // has.
    if (!_creator->IsPaid() && _notEnoughOpener->CheckAndAlertNotEnough(*_price)) co_return;
    // Applied before serializing, which would otherwise send the old area.
    ApplyRect();
    // After a refused save the panel stays open, and another press saves again.
    if (co_await IfAlive(*this, _creator->CreateAsync(_playMap->Serialize(), _source, _village))) Finish();
}

void UIMultiPlayAreaEditorPresenter::OnDestroy() {
    if (!_completion) return;
    // A purchase whose save failed has already written its area into the map.
    _playMap->Rect = _startRect;
    _completion->TrySetResult(false);
}

void UIMultiPlayAreaEditorPresenter::Describe(ComponentRecord<UIMultiPlayAreaEditorPresenter>& record) {
    using Self = UIMultiPlayAreaEditorPresenter;
    // The state of a single editing, such as _frame and _playMap, is not listed, since Begin and
    // CreateAsync set it.
    record.Fields<&Self::_areaImage, &Self::_width, &Self::_length, &Self::_moveButton, &Self::_sizeButtons,
                  &Self::_fsmController, &Self::_priceView, &Self::_villageReplacer>();
    record.Injects<&Self::_worldCamera, &Self::_cameraTranslator, &Self::_coordTranslator, &Self::_layouts,
                   &Self::_presets, &Self::_panelExit, &Self::_enoughChecker, &Self::_notEnoughOpener, &Self::_creator,
                   &Self::_ownVillage>();
    record.Operations<&Self::OnConfirm, &Self::HandleOnClickPurchase>();
}

namespace {
const RegisterComponent<UIMultiPlayAreaEditorPresenter> registeredUIMultiPlayAreaEditorPresenter;
}

}
