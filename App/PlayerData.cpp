/*
 * Picks the folder a player's data lies in, and offers a link to that player's game before the
 * other's.
 */
#include "App/PlayerData.h"

#include "App/LocalServer.h"
#include "Engine/Platform/LinkPipe.h"
#include "Engine/Platform/Paths.h"

namespace Nimb::App {

using namespace Engine;

std::filesystem::path DataOf(GameStart player) {
    const std::filesystem::path folder = Paths::PersistentData();
    return player == GameStart::FromNothing && !HasOwnServers() ? folder / "Beginner" : folder;
}

bool SendLink(std::string_view link, GameStart player) {
    const bool isBeginner = player == GameStart::FromNothing;
    // The second folder is tried only when the first send fails. With own servers both are the
    // same folder.
    return LinkPipe::Send(DataOf(player), link) ||
           LinkPipe::Send(DataOf(isBeginner ? GameStart::FinishedVillage : GameStart::FromNothing), link);
}

}
