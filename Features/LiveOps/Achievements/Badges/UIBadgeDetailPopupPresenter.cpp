/*
 * Shows one badge out of a list and lets the player page to its neighbours. LoadContents stores
 * the list and every page change goes through Show, which checks the index, picks the look from
 * ownership and season, and then fills the texts and images that belong to it. The paging buttons
 * are set last from the position in the list.
 */
#include "Features/LiveOps/Achievements/Badges/UIBadgeDetailPopupPresenter.h"

#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

void UIBadgeDetailPopupPresenter::LoadContents(std::vector<BadgeKey> badgeKeys, int selectedIndex) {
    // The list is replaced first, because Show checks the index against it.
    _badgeKeys = std::move(badgeKeys);
    Show(selectedIndex);
}

void UIBadgeDetailPopupPresenter::Show(int index) {
    // A second finger may ask for more than there is.
    if (index < 0 || index >= std::ssize(_badgeKeys)) return;
    // Set after the range check, so a refused request changes nothing: on the last of 3 badges,
    // next asks for index 3 and the selection stays at 2.
    _selectedIndex = index;
    const BadgeItemInfo& badge = (*_badgeItemTable)[_badgeKeys[static_cast<std::size_t>(index)]];
    const bool isOwned = _badgeInventory->HasItem(badge.Key);
    // Two questions give four looks. An owned badge with a season, for example, becomes
    // OwnedSeasonal, which is state 5.
    const State state = badge.SeasonKey ? (isOwned ? State::OwnedSeasonal : State::NotOwnedSeasonal)
                                        : (isOwned ? State::Owned : State::NotOwned);
    _mainFSMController->SetStateWithoutTransition(static_cast<int>(state));
    // The comparison is passed as a number: Common gives state 1, any other grade state 0.
    _gradeFSMController->SetStateWithoutTransition(badge.Grade == BadgeGrade::Common);
    _titleText->Text = (*_textRepo)[badge.Name];
    _iconImage->SetCataloguedSpriteAsync(badge.Icon, Framework::Placeholder::Shown);
    // Just the fields of the chosen look are written. The others keep the text of the badge shown
    // before, so a state of the main controller must not display fields that it doesn't fill.
    if (badge.SeasonKey) ShowSeason(*badge.SeasonKey);
    if (isOwned) {
        _descText->Text = (*_textRepo)[badge.Desc];
        ShowAcquireDate(badge.Key);
    } else {
        _howToGetText->Text = (*_textRepo)[badge.HowToGetDesc];
    }
    // At either end the button that would lead out of the list is hidden, and with a single badge
    // both are.
    _previousButton->SetActive(index > 0);
    _nextButton->SetActive(index + 1 < std::ssize(_badgeKeys));
}

void UIBadgeDetailPopupPresenter::ShowSeason(const SeasonKey& key) {
    const SeasonInfo& season = (*_seasonTable)[key];
    _seasonTitleImage->SetCataloguedSpriteAsync(season.BadgeIcon, Framework::Placeholder::Shown);
    const auto term = season.TermInfo.TryGetFromTo();
    // A season without a term gets an empty text, which also removes the period of a season shown
    // earlier.
    _seasonPeriodText->Text = term ? TextRepoUtils::Format(*_textRepo, BadgeCollectionTextKeys::SeasonPeriodFormat,
                                                           term->From.ToLocalDateTime(), term->To().ToLocalDateTime())
                                   : "";
}

void UIBadgeDetailPopupPresenter::ShowAcquireDate(BadgeKey badge) {
    // A default UtcTime counts as unknown and leaves the date empty, instead of showing the start
    // of the time scale.
    const UtcTime time = _badgeInventory->GetAcquireTime(badge);
    // Nobody knows when the first ones were won.
    _acquireDateText->Text =
        time == UtcTime()
            ? ""
            : TextRepoUtils::Format(*_textRepo, BadgeCollectionTextKeys::AcquireDateFormat, time.ToLocalDateTime());
}

void UIBadgeDetailPopupPresenter::Describe(ComponentRecord<UIBadgeDetailPopupPresenter>& record) {
    using Self = UIBadgeDetailPopupPresenter;
    record.Fields<&Self::_mainFSMController, &Self::_gradeFSMController, &Self::_iconImage, &Self::_seasonTitleImage,
                  &Self::_titleText, &Self::_seasonPeriodText, &Self::_howToGetText, &Self::_descText,
                  &Self::_acquireDateText, &Self::_previousButton, &Self::_nextButton>();
    record.Operations<&Self::OnClickPrev, &Self::OnClickNext>();
    record.Injects<&Self::_badgeItemTable, &Self::_seasonTable, &Self::_badgeInventory, &Self::_textRepo>();
}

namespace {
const RegisterComponent<UIBadgeDetailPopupPresenter> registeredUIBadgeDetailPopupPresenter;
}

}
