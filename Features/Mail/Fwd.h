/*
 * Declares mail and network types by name, so that headers which only hold pointers or references
 * to them need no full definition; code that uses their members includes the defining header.
 */
#pragma once

#include "Features/Shop/Fwd.h"
#include "Game/Accounts/Fwd.h"
#include "Game/Analytics/Fwd.h"
#include "Game/Interruptions/Fwd.h"
#include "Game/Popups/Fwd.h"
#include "Game/Rules/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"
#include "Protocol/Fwd.h"

namespace Nimb::Network {
struct IMailApi;
struct IMultiPlayApi;
struct INoticeApi;
struct ISocialApi;
}

// What reaches players from outside: mail, notices, links and notifications.
namespace Nimb::Game {

class AnnouncementImageRepo;
class RewardReceiveCapChecker;
class UIMailCell;
class UnreadMailStatusUpdater;
struct IMailBoxServant;

}
