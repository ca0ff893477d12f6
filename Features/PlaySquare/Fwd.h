/*
 * Declares names without their definitions, so that headers can hold pointers and references to
 * these types at the price of one small include. The two enum classes can even be held by value,
 * as their underlying type is int.
 */
#pragma once

#include "Features/MapEditor/Editing/Fwd.h"
#include "Features/MultiPlay/Mode/Fwd.h"

// Where players find the games that others have made, and keep their own.
namespace Nimb::Game {

class GonePlayMapNotice;
class GonePlayMaps;
class ItemAmountChangeSubscribeBehaviour;
class MyPlayMapListServant;
class PlayMapDetailPopupOpener;
class PlayMapDetailPopupServant;
class PlayMapEvaluatePopupOpener;
class PlayMapRegisterPopupOpener;
class PlayMapReviewer;
class PlayMapStarts;
class PlayRoomCreatePanelOpener;
class PlaySquarePanelOpener;
class TemporaryPlayMapInfoRecordSetRepo;
class UIPlayMapCellBasePresenter;
class UIPlayRoomNetworkQualityPresenter;
enum class PlayMapCellState;
enum class PlayRoomNetworkQuality;
struct IPlaySquareRoomManager;
struct PlaySquareEventBus;

}
