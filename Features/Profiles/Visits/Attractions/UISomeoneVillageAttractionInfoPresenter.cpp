/*
 * Fills the panel of one attraction by handing its parts to child presenters, while the name comes
 * later from the name repo. LoadContents may run again before an earlier name has arrived, and
 * _shown tells the late answer whether it still belongs here.
 */
#include "Features/Profiles/Visits/Attractions/UISomeoneVillageAttractionInfoPresenter.h"

#include "Engine/Tasks/IfAlive.h"
#include "Features/Profiles/Visits/Attractions/UIBlueprintSimpleInfoPresenter.h"
#include "Features/Profiles/Visits/Attractions/UISomeoneVillageAttractionLastEditTimePresenter.h"
#include "Features/Profiles/Visits/Attractions/UISomeoneVillageAttractionOriginMakerPresenter.h"
#include "Network/World/AttractionNameRepo.h"

namespace Nimb::Game {

void UISomeoneVillageAttractionInfoPresenter::LoadContents(SomeoneVillageAttractionInfo attraction, Mid villageOwner) {
    // Set before ShowNameAsync starts, which compares its answer with this.
    _shown = attraction.SegmentGuid();
    // A panel without a name text asks for no name.
    if (_nameText) ShowNameAsync(_shown);
    _blueprintInfo->LoadContents(attraction.BuildingKey(), attraction.StructureModel());
    // Must come before the move below, which empties the pointer. The details have to be loaded by
    // now, as they are dereferenced here.
    _lastEditTime->LoadContents(villageOwner, attraction.SegmentRecord->RawConstructionCompleteTime,
                                *attraction.AttractionInfoRecord);
    _originMaker->LoadContents(std::move(attraction.AttractionInfoRecord));
}

Task<> UISomeoneVillageAttractionInfoPresenter::ShowNameAsync(SegmentGuid attraction) {
    // Otherwise the former attraction's name would stand over the new one until the answer comes.
    _nameText->Text.clear();
    const auto name = co_await IfAlive(*this, _attractionNames->GetAsync(attraction));
    // Another one may be shown by now.
    if (name && attraction == _shown) _nameText->Text = *name;
}

void UISomeoneVillageAttractionInfoPresenter::Describe(
    ComponentRecord<UISomeoneVillageAttractionInfoPresenter>& record) {
    using Self = UISomeoneVillageAttractionInfoPresenter;
    record.Fields<&Self::_nameText, &Self::_blueprintInfo, &Self::_lastEditTime, &Self::_originMaker>();
    record.Injects<&Self::_attractionNames>();
}

namespace {
const RegisterComponent<UISomeoneVillageAttractionInfoPresenter> registeredUISomeoneVillageAttractionInfoPresenter;
}

}
