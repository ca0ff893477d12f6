/*
 * Runs the mode from the moment the new building is in the player's hand until it is built.
 * OnStart hands the segment to the held-building UI, and a confirmation starts BuildAsync, which
 * puts the building down locally first and then asks the result applier for the real one. Success
 * spawns the segment and leaves the mode; any other result takes the local change back and leaves
 * the building in the player's hand.
 */
#include "Features/VillageEdit/Placing/PlaceNewBuildingManager.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/VillageEdit/Editing/Effects/SegmentPutDownVfxManager.h"
#include "Features/VillageEdit/Editing/Held/HeldSegment.h"
#include "Features/VillageEdit/Editing/Held/SegmentHandle.h"
#include "Features/VillageEdit/Editing/Held/UIEditingSegmentInfoPresenter.h"
#include "Features/VillageEdit/Editing/ISegmentRenderSystem.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Placing/SegmentPutDownStep.h"
#include "Features/VillageEdit/Saving/ResultStores.h"
#include "Framework/Widgets/Currencies/ShowTopCurrencyListBehaviour.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Previews/Spending/SpendEffectPlayers.h"

namespace Nimb::Game {

void PlaceNewBuildingManager::OnStart() {
    _held->Hold(*_segment);
    ShowInfo();
    // The flow gets a function rather than a running task, so BuildAsync is not called before the
    // flow chooses to run it.
    _confirmed = _held->OnConfirm.Subscribe([this] { _building.Run([this] { return BuildAsync(); }); });
}

void PlaceNewBuildingManager::ShowInfo() const {
    auto& info = _held->Info();
    const BuildingKey& key = (*_segment)->BuildingKey();
    // Without a price there is no currency to show, and the explicit nullopt tells the info panel
    // so. The shorter call in the last branch is the ordinary case with a price.
    if (!_resultApplier->HasPrice()) {
        _topCurrencyList->SetEnabled(false);
        info.LoadContents(*_name, key, std::nullopt);
    } else if (_blueprint) {
        info.LoadContents(*_name, key, *_blueprint);
    } else {
        info.LoadContents(*_name, key);
    }
}

Task<> PlaceNewBuildingManager::BuildAsync() {
    SegmentProxy& segment = **_segment;
    const ScenePlacement before = segment.Placement();
    // Has to come before the request: it sets the placement and fills the tile results, and both
    // are sent below.
    _putDownStep->PutDown(segment, _held->Placement(), [] {});
    const Outcome outcome = co_await IfAlive(
        *this, _resultApplier->ApplyResultAsync(segment.BuildingKey(), segment.Placement(), *_tileResults));
    if (outcome.Result == PlaceNewBuildingResult::Success) co_return AfterApplyResult(outcome);
    // The history group covers the tiles, while the placement is put back by hand. The held
    // building has not been released, so the player can confirm again.
    segment.SetPlacement(before);
    _editHistory->Undo();
}

void PlaceNewBuildingManager::AfterApplyResult(const Outcome& outcome) const {
    const std::shared_ptr<SegmentProxy>& segment = *_segment;
    // Spawned under the GUID from the outcome, as the proxy was created with an empty one.
    _renderSystem->Spawn(outcome.Segment, segment->Placement());
    _putDownVfxManager->Play(*segment, _held->Release().GetTransform());
    _eventBus->OnEndEditSegment(segment);
    _modeExit->RequestExit();
    // When nothing was spent, no effect is played.
    if (outcome.Spent > BlockPiece::Zero) ShowSpent(outcome.Spent);
}

void PlaceNewBuildingManager::ShowSpent(BlockPiece spent) const {
    const Vector3 place = _spendEffectTarget->Position();
    _spendEffects->Play(ItemKey(ItemCurrencyType::BlockPiece), static_cast<int>(spent.GetValue()), {place.x, place.y},
                        SpendItemEffectType::Spend);
}

void PlaceNewBuildingManager::Describe(ComponentRecord<PlaceNewBuildingManager>& record) {
    using Self = PlaceNewBuildingManager;
    record.Fields<&Self::_topCurrencyList, &Self::_held, &Self::_putDownVfxManager, &Self::_spendEffectTarget>();
    record.Injects<&Self::_segment, &Self::_putDownStep, &Self::_editHistory, &Self::_tileResults,
                   &Self::_resultApplier, &Self::_renderSystem, &Self::_eventBus, &Self::_modeExit,
                   &Self::_spendEffects, &Self::_name, &Self::_blueprint>();
}

namespace {
const RegisterComponent<PlaceNewBuildingManager> registeredPlaceNewBuildingManager;
}

}
