/*
 * Gives a team its name and its colour. The name is a formatted text with the team's number, the
 * colour is looked up in the multiplayer settings and tinted by the component that shows it.
 */
#include "Features/MultiPlay/Screens/Ranking/TeamLooks.h"

#include "Data/Texts/Keys/PlayRuleTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Records/ValueForms.h"
#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UILeaderboardTeamColorPresenter> registeredUILeaderboardTeamColorPresenter;
}

std::string TeamName(const TextRepo& texts, Team team) {
    // Shown numbers are one above the enum's, so the team with value 0 is shown as 1.
    return TextRepoUtils::Format(texts, SettingTargetTextKeys::Team, static_cast<int>(team) + 1);
}

void UILeaderboardTeamColorPresenter::LoadContents(Team team) const {
    // Magenta, for when there are no settings or they hold no colour for the team.
    constexpr Color missing{1, 0, 1, 1};
    const Color* color = _multiPlayConstSettings ? _multiPlayConstSettings->TeamColors.Find(team) : nullptr;
    _image->Color = (color ? *color : missing) * _multiplyColor;
}

void UILeaderboardTeamColorPresenter::Describe(ComponentRecord<UILeaderboardTeamColorPresenter>& record) {
    using Self = UILeaderboardTeamColorPresenter;
    record.Fields<&Self::_image, &Self::_multiplyColor>();
    record.Injects<&Self::_multiPlayConstSettings>();
}

}
