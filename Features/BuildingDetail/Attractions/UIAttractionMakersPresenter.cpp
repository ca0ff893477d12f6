/*
 * Shows the player as the builder of an attraction and, beside that, whose design it is.
 * LoadContents keeps the info record, and FindDesign derives the design from it both for the
 * display and again on a click, so the two cannot disagree. The click handlers read that stored
 * record and therefore need a load before them. Several of them dereference optional values that
 * are present only for certain designs.
 */
#include "Features/BuildingDetail/Attractions/UIAttractionMakersPresenter.h"

#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Sources/RecordSources.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Game/Hud/Profiles/ProfilePopupOpenActionBehaviour.h"
#include "Game/Previews/Blueprints/BlueprintSourceTooltipService.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/RecordCollection.h"

namespace Nimb::Game {

void UIAttractionMakersPresenter::LoadContents(std::shared_ptr<AttractionInfoRecord> attractionInfoRecord) {
    // Stored first, because FindDesign reads the member and not the parameter.
    _attractionInfoRecord = std::move(attractionInfoRecord);
    const AttractionInfoRecord& info = *_attractionInfoRecord;
    ShowMaker(_recordCollection->ToUserInfoRecord());
    const Design design = FindDesign();
    // The enum's value is the index of the state: Own is 0, OfPlayer 1, Official 2. Reordering
    // Design would show the wrong state.
    _designState->SetStateWithoutTransition(static_cast<int>(design));
    // OfPlayer implies that OriginMaker is set, since FindDesign answers Own without one.
    if (design == Design::OfPlayer) _originMakerLicense->LoadContents(*info.OriginMaker);
    if (design == Design::Official) _hjwIcon->LoadContents(info.BlueprintSource);
    // Shown only if both the maker and the blueprint are known; HandleOnClickShowBlueprintInfo
    // depends on exactly this.
    _blueprintButton->SetActive(design == Design::OfPlayer && info.LinkedBlueprintGuid);
}

// Without a maker it was made before the server knew of makers.
UIAttractionMakersPresenter::Design UIAttractionMakersPresenter::FindDesign() const {
    // Tested first: an official attraction without an OriginMaker would otherwise count as the
    // player's own.
    if (_attractionInfoRecord->IsHJWAttraction()) return Design::Official;
    // No maker or the player's own Mid gives Own; any other maker gives OfPlayer.
    const bool isOwn =
        !_attractionInfoRecord->OriginMaker || _attractionInfoRecord->IsOriginMaker(_recordCollection->User.Mid);
    return isOwn ? Design::Own : Design::OfPlayer;
}

void UIAttractionMakersPresenter::ShowMaker(const UserInfoRecord& player) {
    const bool hasLicense = player.User.HasCreatorLicense();
    // Exactly one of the two is active, and HandleOnClickMakerProfile later reads from that which
    // one to animate.
    _makerLicense->Owner().SetActive(hasLicense);
    _unrankedMaker->Owner().SetActive(!hasLicense);
    if (hasLicense) return _makerLicense->LoadContents(player);
    // Contents can be loaded more than once, so what an earlier load built is removed before it is
    // built again.
    _pipelineSystemFactory->Destroy(_unrankedMaker->Owner());
    _pipelineSystemFactory->Build(*_unrankedMaker).Add(Framework::SourceOption_UserInfoRecord{player}).Connect();
}

// It is always the player himself.
void UIAttractionMakersPresenter::HandleOnClickMakerProfile() {
    // No profile opens here; only the mark that says "you" plays, on whichever of the two
    // ShowMaker has switched on.
    if (_makerLicense->Owner().IsActiveSelf()) return _makerLicense->PlayYouMarkTweenAnimation();
    _unrankedYouMark->Play();
}

void UIAttractionMakersPresenter::HandleOnClickOriginMakerProfile() {
    const AttractionInfoRecord& info = *_attractionInfoRecord;
    // Same order as in FindDesign: official designs get a tooltip, the player's own only the mark,
    // and what is left has an OriginMaker to open.
    if (info.IsHJWAttraction()) {
        return _blueprintSourceTooltipService->OpenHjwTooltip(_hjwIcon->Owner().GetRectTransform(),
                                                              info.BlueprintSource);
    }
    if (FindDesign() == Design::Own) return HandleOnClickMakerProfile();
    UserProfilePopupOpenerUtils::OpenWithYouMarkHandleAsync(*_userProfilePopupOpener, *info.OriginMaker,
                                                            _originMakerLicense, true);
}

void UIAttractionMakersPresenter::HandleOnClickShowBlueprintInfo() {
    if (!_goToBlueprintInfoService) return _alert->Pop_NotYetImplemented();
    // Both values are dereferenced unchecked. That holds because the button is active only for a
    // design of another player with a linked blueprint.
    _goToBlueprintInfoService->GoAsync(*_attractionInfoRecord->OriginMaker, *_attractionInfoRecord->LinkedBlueprintGuid,
                                       false);
}

void UIAttractionMakersPresenter::Describe(ComponentRecord<UIAttractionMakersPresenter>& record) {
    using Self = UIAttractionMakersPresenter;
    record.Fields<&Self::_makerLicense, &Self::_originMakerLicense, &Self::_unrankedMaker, &Self::_unrankedYouMark,
                  &Self::_designState, &Self::_hjwIcon, &Self::_blueprintButton>();
    record.Operations<&Self::HandleOnClickMakerProfile, &Self::HandleOnClickOriginMakerProfile,
                      &Self::HandleOnClickShowBlueprintInfo>();
    record.Injects<&Self::_recordCollection, &Self::_pipelineSystemFactory, &Self::_userProfilePopupOpener,
                   &Self::_blueprintSourceTooltipService, &Self::_goToBlueprintInfoService, &Self::_alert>();
}

namespace {
const RegisterComponent<UIAttractionMakersPresenter> registeredUIAttractionMakersPresenter;
}

}
