/*
 * Shows the heading of a blueprint list and answers the buttons on it. LoadContents keeps a copy
 * of the heading and switches the timer, the count, the maker's card and the season button on or
 * off by what the heading holds. The click handlers work from that copy, so LoadContents has to
 * come before them. The same presenter serves the list panel and the detail popup which that panel
 * opens.
 */
#include "Features/BlueprintCatalog/Lists/UIHeadAdditionalInfoPresenter.h"

#include "Base/Interface/Texts.h"
#include "Base/Scenes/SceneObjects.h"
#include "Data/Tables/Blueprints/BlueprintMagazineTables.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BlueprintCatalog/Magazine/BlueprintMagazineCategoryImageRepo.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Hud/Profiles/ProfilePopupOpenActionBehaviour.h"
#include "Game/Openers/Shops.h"
#include "Game/Openers/VillageModes.h"
#include "Game/Previews/Blueprints/UICreatorLicensePresenter.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIHeadAdditionalInfoPresenter> registeredUIHeadAdditionalInfoPresenter;
}

void UIHeadAdditionalInfoPresenter::LoadContents(const BlueprintListHeading& heading) {
    using enum Framework::Placeholder;
    _heading = heading;
    SetText(_title, heading.Title);
    SetText(_desc, heading.Description);
    ShowTime(heading.EndTime);
    // Depends on whether there is a count, not on its size: a count of 0 is still shown.
    SetGOActive(*_blueprintCountText, heading.BlueprintCount.has_value());
    if (heading.BlueprintCount) {
        SetText(_blueprintCountText,
                TextRepoUtils::Format(*_textRepo, PublishedBlueprintTextKeys::HasBlueprintAmountFormat,
                                      ToStringInCommaStyle(*heading.BlueprintCount)));
    }
    // Image names a catalogued sprite, while ImageUrl is fetched through the image repo. Both end
    // up in the same _imageAsync, and with neither set the picture is left as it is.
    if (!heading.Image.empty()) _imageAsync->SetCataloguedSpriteAsync(heading.Image, Shown);
    if (!heading.ImageUrl.empty()) _imageAsync->SetSpriteAsync(_imageRepo->GetImageAsync(heading.ImageUrl), Shown);
    // Switched either way, so a card left from an earlier heading disappears when this one has no
    // maker.
    _userProfileGo->SetActive(heading.Maker.has_value());
    if (heading.Maker) _creatorLicensePresenter->LoadContents(*heading.Maker);
    const bool isForSeason = heading.HeaderType == BlueprintMagazineHeaderType::Season;
    _getSeasonBlockButtonGo->SetActive(isForSeason);
    // The badge is loaded only for a season heading, as its button is hidden for the others.
    if (isForSeason) _seasonBadgeImageAsync->SetCataloguedSpriteAsync(heading.SeasonBadge, Shown);
}

void UIHeadAdditionalInfoPresenter::ShowTime(const std::optional<UtcTime>& endTime) const {
    // Hides the timer for a list without an end, which would otherwise go on showing the time of
    // an earlier heading.
    SetGOActive(*_timer, endTime.has_value());
    if (endTime) _timer->SetTimer(*endTime, {.Text = (*_textRepo)[TimerTextKeys::RemainTimeFormat]});
}

void UIHeadAdditionalInfoPresenter::HandleOnClickProfile() {
    // Needs a maker in the heading. LoadContents activates _userProfileGo only when there is one,
    // and the button must not be reachable otherwise.
    UserProfilePopupOpenerUtils::OpenWithYouMarkHandleAsync(*_userProfilePopupOpener, *_heading.Maker,
                                                            *_creatorLicensePresenter, true);
}

void UIHeadAdditionalInfoPresenter::HandleOnClickVisit() {
    // The lock is looked up at each tap, so a feature that unlocks while the heading is on show
    // works without loading it again. A locked one ends here with an alert.
    if (_featureLock->IsLocked(FeatureType::VisitCity)) return _alert->Pop(TutorialTextKeys::AlertFeatureLocked);
    // Like the profile, this takes the maker from the kept heading and needs him to be set.
    _immediatelyVillageVisitService->CheckAndGoAsync(_heading.Maker->Mid(), _heading.Maker->WorldId(), {},
                                                     ResetUI::Yes);
}

void UIHeadAdditionalInfoPresenter::HandleOnClickGetSeasonBlock() {
    // Uses the blocks of the kept heading; the button for it is active only under a season header.
    _acquisitionGuideService->ExecuteOrCommonErrorAlertAsync(_heading.SeasonBlocks);
}

void UIHeadAdditionalInfoPresenter::Describe(ComponentRecord<UIHeadAdditionalInfoPresenter>& record) {
    using Self = UIHeadAdditionalInfoPresenter;
    record.Fields<&Self::_title, &Self::_desc, &Self::_blueprintCountText, &Self::_timer, &Self::_imageAsync,
                  &Self::_userProfileGo, &Self::_creatorLicensePresenter, &Self::_getSeasonBlockButtonGo,
                  &Self::_seasonBadgeImageAsync>();
    record.Operations<&Self::HandleOnClickProfile, &Self::HandleOnClickVisit, &Self::HandleOnClickGetSeasonBlock>();
    record.Injects<&Self::_textRepo, &Self::_imageRepo, &Self::_userProfilePopupOpener,
                   &Self::_immediatelyVillageVisitService, &Self::_acquisitionGuideService, &Self::_featureLock,
                   &Self::_alert>();
}

}
