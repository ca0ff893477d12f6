/*
 * Shows who designed an attraction and answers taps on the maker and on the blueprint button.
 * LoadContents keeps the record and picks one of two looks, a player or the makers of the game.
 * Both tap handlers read that record again, so LoadContents must have run before them, with a
 * record that is not null.
 */
#include "Features/Profiles/Visits/Attractions/UISomeoneVillageAttractionOriginMakerPresenter.h"

#include "Base/Types/DebugLogger.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Game/Hud/Profiles/ProfilePopupOpenActionBehaviour.h"
#include "Game/Previews/Blueprints/BlueprintSourceTooltipService.h"
#include "Game/Previews/Blueprints/UICreatorLicensePresenter.h"
#include "Model/Records/Buildings/AttractionRecords.h"

namespace Nimb::Game {

void UISomeoneVillageAttractionOriginMakerPresenter::LoadContents(
    std::shared_ptr<AttractionInfoRecord> attractionInfoRecord) {
    _attractionInfoRecord = std::move(attractionInfoRecord);
    const AttractionInfoRecord& info = *_attractionInfoRecord;
    // The bool becomes the state index: false is 0, a player, and true is 1, the makers of the
    // game.
    _ownerFSMController->SetStateWithoutTransition(info.IsHJWAttraction());
    // The way to a blueprint needs both its maker and its guid, as HandleOnClickBlueprint tests
    // again.
    _blueprintButton->SetActive(info.OriginMaker && info.LinkedBlueprintGuid);
    // Returns before the maker is looked at, since a missing one is an error only for a player's
    // design.
    if (info.IsHJWAttraction()) return _hjwIcon->LoadContents(info.BlueprintSource);
    _creatorLicense->Owner().SetActive(info.OriginMaker.has_value());
    if (info.OriginMaker) return _creatorLicense->LoadContents(*info.OriginMaker);
    // Reached only without a maker, when the licence is already hidden.
    DebugLogger(Class().Name).Error("IsHJWAttraction == false인데 OriginMaker가 null입니다.");
}

void UISomeoneVillageAttractionOriginMakerPresenter::HandleOnClickOriginMaker() {
    const AttractionInfoRecord& info = *_attractionInfoRecord;
    // Follows the same choice as LoadContents. With neither kind of maker, a tap does nothing.
    if (info.IsHJWAttraction()) {
        _blueprintSourceTooltipService->OpenHjwTooltip(_hjwIcon->Owner().GetRectTransform(), info.BlueprintSource);
    } else if (info.OriginMaker) {
        UserProfilePopupOpenerUtils::OpenWithYouMarkHandleAsync(*_userProfilePopupOpener, *info.OriginMaker,
                                                                _creatorLicense, true);
    }
}

void UISomeoneVillageAttractionOriginMakerPresenter::HandleOnClickBlueprint() {
    const AttractionInfoRecord& info = *_attractionInfoRecord;
    // Besides the button's own condition, the service may be absent, and then the tap does
    // nothing.
    if (!info.OriginMaker || !info.LinkedBlueprintGuid || !_goToBlueprintInfoService) return;
    _goToBlueprintInfoService->GoAsync(*info.OriginMaker, *info.LinkedBlueprintGuid, true);
}

void UISomeoneVillageAttractionOriginMakerPresenter::Describe(
    ComponentRecord<UISomeoneVillageAttractionOriginMakerPresenter>& record) {
    using Self = UISomeoneVillageAttractionOriginMakerPresenter;
    record.Fields<&Self::_ownerFSMController, &Self::_creatorLicense, &Self::_hjwIcon, &Self::_blueprintButton>();
    record.Operations<&Self::HandleOnClickOriginMaker, &Self::HandleOnClickBlueprint>();
    record.Injects<&Self::_userProfilePopupOpener, &Self::_blueprintSourceTooltipService,
                   &Self::_goToBlueprintInfoService>();
}

namespace {
const RegisterComponent<UISomeoneVillageAttractionOriginMakerPresenter>
    registeredUISomeoneVillageAttractionOriginMakerPresenter;
}

}
