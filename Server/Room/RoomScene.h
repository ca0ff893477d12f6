#pragma once

#include "Engine/Objects/Scene.h"
#include "Features/MultiPlay/Props/PlayMapDownloader.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "Server/Room/RoomOptions.h"

namespace Nimb::Room {

// All that a room needs: the game's data, the map, and the road to the game server. Neither figures nor a village. The
// things of maps are made of blocks.
void BindRoom(Engine::Container& container, const RoomOptions& options, const Game::DownloadedPlayMap& map,
              Framework::BlockAssetBundle blocks);

}
