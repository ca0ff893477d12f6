#pragma once

#include "Features/MapEditor/Editing/Fwd.h"
#include "Features/MultiPlay/Mode/Fwd.h"

// Where players find the games that others have made, and keep their own.
namespace Nimb::Game {

class GonePlayMaps;
class MyPlayMapListServant;
class PlayRoomCreatePanelOpener;
class PlaySquarePanelOpener;
class TemporaryPlayMapInfoRecordSetRepo;
class UIPlayRoomNetworkQualityPresenter;
enum class PlayMapCellState;
enum class PlayRoomNetworkQuality;
struct IPlaySquareRoomManager;
struct PlaySquareEventBus;

}
