#pragma once

#include "Features/Dialogues/Fwd.h"
#include "Features/MultiPlay/Room/Fwd.h"

// What players see and say in a room, on their own devices.
namespace Nimb::Game {

class LeaderboardPanelOpener;
class MultiPlayCommunicationBehaviour;
class MultiPlayConstSettings;
class MultiPlayFollowUserCache;
class MultiPlayInGamePopupOpener;
class MultiPlayPrivateMessage;
class UIMultiPlayCommunicationPopupPresenter;
struct IMultiPlayCommunicationBehaviour;
struct MultiPlayChatLog;

}
