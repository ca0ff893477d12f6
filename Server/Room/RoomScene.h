#pragma once

#include "Engine/Objects/Scene.h"
#include "Features/MultiPlay/Props/PlayMapDownloader.h"
#include "Server/Room/RoomOptions.h"

namespace Nimb::Room {

// All that a room needs: the game's data, the map, and the road to the game server. Neither figures nor a village.
void BindRoom(Engine::Container& container, const RoomOptions& options, const Game::DownloadedPlayMap& map);

}
