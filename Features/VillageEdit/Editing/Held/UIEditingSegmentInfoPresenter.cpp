/*
 * Fills the panel that tells about the held building. Each way of loading sets the cost group, the
 * name and the type line, so nothing stays from the building shown before. Names are shown at
 * once, except for attractions that stand in the village: theirs is asked for and comes later. The
 * GUID in _named marks the answer that is still wanted, and ShowName clears it, so whatever is
 * shown in the meantime makes a late answer void.
 */
#include "Features/VillageEdit/Editing/Held/UIEditingSegmentInfoPresenter.h"

#include "Base/Interface/Texts.h"
#include "Base/Types/BuildingType.h"
#include "Data/Tables/Buildings/BuildingTextRepo.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Rules/Construction/BuildingConstructPriceChecker.h"
#include "Network/World/AttractionNameRepo.h"

namespace Nimb::Game {

void UIEditingSegmentInfoPresenter::ShowType(BuildingKey key) {
    SetText(_type, TextRepoAccessHelper::BuildingType_Name(*_textRepo, BuildingKeyUtils::GetBuildingType(key)));
}

void UIEditingSegmentInfoPresenter::ShowName(const std::string& name) {
    // Any name shown ends the wait for another. Without this, a late answer for an earlier
    // attraction could overwrite it.
    _named.reset();
    // Loading an attraction hides the name, so it has to be switched on again here.
    _name->Owner().SetActive(true);
    SetText(_name, name);
}

void UIEditingSegmentInfoPresenter::LoadContents(const SegmentProxy& segment) {
    // A building that already stands has no cost to show.
    _costGroup->SetActive(false);
    ShowType(segment.BuildingKey());
    const std::string usualName = BuildingTextRepo(*_textRepo, *_buildingTable).Name(segment.BuildingKey());
    if (!BuildingKeyUtils::IsAttraction(segment.BuildingKey())) return ShowName(usualName);
    // Hidden while the name is on its way, so that the last building's name is not seen with this
    // type.
    _name->Owner().SetActive(false);
    // Set before the load starts, since the answer is compared with it.
    _named = segment.Guid();
    LoadNameAsync(segment.Guid(), usualName);
}

Task<> UIEditingSegmentInfoPresenter::LoadNameAsync(SegmentGuid guid, std::string usualName) {
    const std::optional<std::string> name = co_await IfAlive(*this, _attractionNameRepo->GetAsync(guid));
    // The player may hold another one by now.
    if (_named == guid) ShowName(name.value_or(usualName));
}

void UIEditingSegmentInfoPresenter::LoadContents(const std::string& buildingName, BuildingKey key) {
    LoadContents(buildingName, key, _priceChecker->Summarize(key).BlockPiecePrice);
}

// As above, but the price is summed up for this blueprint.
void UIEditingSegmentInfoPresenter::LoadContents(const std::string& buildingName, BuildingKey key,
                                                 BlueprintItemGuid blueprint) {
    LoadContents(buildingName, key, _priceChecker->Summarize(key, blueprint).BlockPiecePrice);
}

void UIEditingSegmentInfoPresenter::LoadContents(const std::string& buildingName, BuildingKey key,
                                                 std::optional<BlockPiece> price) {
    ShowName(buildingName);
    ShowType(key);
    // Without a price the whole group is hidden, and the old amount in it is left as it was.
    _costGroup->SetActive(price.has_value());
    // Always shown as affordable: what the player owns is not looked at here.
    if (price) _price->LoadContents(Price(*price), Affordable::Yes);
}

void UIEditingSegmentInfoPresenter::LoadContentsAsArchivedAttraction(const std::string& buildingName) {
    _costGroup->SetActive(false);
    ShowName(buildingName);
    // The type line names the storage here, as no building key is given to take a type from.
    SetText(_type, (*_textRepo)[VillageEditModeTextKeys::AttractionStorage]);
}

void UIEditingSegmentInfoPresenter::SetActiveSignatureBuilding(bool value) {
    // This group may be missing from a layout, unlike the cost group, which is used unchecked.
    if (_signatureBuildingGroup) _signatureBuildingGroup->SetActive(value);
}

void UIEditingSegmentInfoPresenter::Describe(ComponentRecord<UIEditingSegmentInfoPresenter>& record) {
    using Self = UIEditingSegmentInfoPresenter;
    record.Fields<&Self::_type, &Self::_name, &Self::_costGroup, &Self::_signatureBuildingGroup, &Self::_price>();
    record.Injects<&Self::_textRepo, &Self::_buildingTable, &Self::_attractionNameRepo, &Self::_priceChecker>();
}

namespace {
const RegisterComponent<UIEditingSegmentInfoPresenter> registeredUIEditingSegmentInfoPresenter;
}

}
