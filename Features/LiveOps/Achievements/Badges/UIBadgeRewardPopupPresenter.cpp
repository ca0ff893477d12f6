/*
 * Presents one badge with a title, an icon and a look for its grade. LoadContents looks the badge
 * up by key and fills all three, with StateOf turning the grade into the number of the look.
 */
#include "Features/LiveOps/Achievements/Badges/UIBadgeRewardPopupPresenter.h"

#include "Base/Types/Value.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Elements/Groups.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIBadgeRewardPopupPresenter> registeredUIBadgeRewardPopupPresenter;

// Spelled out instead of cast, so the state numbers don't depend on the order of BadgeGrade.
int StateOf(BadgeGrade grade) {
    switch (grade) {
        case BadgeGrade::Shine: return 0;
        case BadgeGrade::Common: return 1;
    }
    // Reached for a value outside the two grades, for which there is no state to return.
    ThrowOutOfRange("grade", static_cast<int>(grade));
}

}

void UIBadgeRewardPopupPresenter::LoadContents(BadgeKey key) {
    const BadgeItemInfo& badge = (*_badgeItemTable)[key];
    _titleTextGroup->SetText(TextRepoUtils::Format(*_textRepo, BadgeRewardTextKeys::TitleFormat, badge.Name));
    // An unknown grade throws here, when the title is already set and the icon has not yet been
    // requested.
    _gradeFSMController->SetStateWithoutTransition(StateOf(badge.Grade));
    _iconImage->SetCataloguedSpriteAsync(badge.Icon, Framework::Placeholder::Shown);
}

void UIBadgeRewardPopupPresenter::Describe(ComponentRecord<UIBadgeRewardPopupPresenter>& record) {
    using Self = UIBadgeRewardPopupPresenter;
    record.Fields<&Self::_titleTextGroup, &Self::_gradeFSMController, &Self::_iconImage>();
    record.Injects<&Self::_badgeItemTable, &Self::_textRepo>();
}

}
