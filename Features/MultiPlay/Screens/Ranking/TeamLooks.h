/*
 * Declares how a team is named and coloured, for the player rows and the title above a team's
 * players.
 */
#pragma once

#include <string>

#include "Data/Texts/Fwd.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

// "Team 1"
std::string TeamName(const TextRepo& texts, Team team);

// Has a graphic in the colour of a team.
class UILeaderboardTeamColorPresenter : public Component {
public:
    void LoadContents(Team team) const;
    static void Describe(ComponentRecord<UILeaderboardTeamColorPresenter>& record);

private:
    Handle<Graphic> _image;
    // White leaves the team's colour as it is.
    Color _multiplyColor = Color::White;
    // Can be absent. LoadContents then uses a fixed colour.
    Optional<MultiPlayConstSettings> _multiPlayConstSettings;
};

}
