/*
 * Carries out ticket use and immediate completion for one robot through the server, and reads that
 * robot's times, icon and text. Both actions pass the request to CommitAsync together with the
 * transactor.
 */
#include "Features/Restoration/Robots/Tickets/CleanRobotTimeTicketServant.h"

#include "Features/Restoration/Robots/CleanRobotUIInfoProvider.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/CleanRobotApi.h"
#include "Network/World/TimeTicketApi.h"

namespace Nimb::Game {

Task<> CleanRobotTimeTicketServant::CompleteImmediatelyAsync() {
    co_await CommitAsync(_transactor, _cleanRobotApi.CompleteImmediatelyCleanRobotAsync(_robot));
}

Task<> CleanRobotTimeTicketServant::UseTicketAsync(FunctionalItemKey itemKey, int count) {
    co_await CommitAsync(_transactor, _timeTicketApi.UseTimeTicketForCleanRobotAsync(_robot, itemKey, count));
}

UtcFromTo CleanRobotTimeTicketServant::GetFromTo() const { return GetCleanRobotRecord().UtcFromTo(); }
Sprite* CleanRobotTimeTicketServant::GetIcon() const { return _infos.GetIcon(GetCleanRobotRecord()); }
std::string CleanRobotTimeTicketServant::GetWorkText(bool isComplete) const {
    return _infos.GetWorkText(GetCleanRobotRecord(), isComplete);
}
// Looks the robot up by id on each call. The other getters go through here, so after a commit they
// read the current record and not an earlier one.
const CleanRobotRecord& CleanRobotTimeTicketServant::GetCleanRobotRecord() const { return _robots[_robot]; }

}
