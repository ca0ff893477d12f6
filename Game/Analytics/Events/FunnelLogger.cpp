/*
 * Reports steps of a funnel to the SDK, each with a name, a code, a status and a place in the
 * order. The title steps are built here from an enum and then take the same way through
 * FunnelLogger::Log as the steps of the table.
 */
#include "Game/Analytics/Events/FunnelLogger.h"

#include "CorvishSDK/Telemetry/AdEvents.h"
#include "CorvishSDK/Telemetry/Breadcrumb.h"

namespace Nimb::Game {

namespace {

void LogTitleStep(TitleFunnel::Step step, FunnelStatus status) {
    static constexpr const char* codes[] = {"corvish_server_login", "cdn_download", "game_server_login"};
    const int sequence = static_cast<int>(step);
    // Steps count from 1 and the array from 0: DownloadCdn is 2, so it takes codes[1],
    // "cdn_download", and is sent with sequence 2. A new step needs its code at the same place.
    FunnelLogger::Log({.Name = "tutorial", .Code = codes[sequence - 1], .Status = status, .Sequence = sequence});
}

}

void FunnelLogger::Log(const FunnelLogInfo& step, const std::string& contents) {
    // The status is cast by number, so both FunnelStatus enums must keep the same values.
    CorvishSDK::Breadcrumb::Funnel({.Mid = CorvishSDK::Breadcrumb::Mid(),
                                    .FunnelName = step.Name,
                                    .FunnelCode = step.Code,
                                    .Status = static_cast<CorvishSDK::FunnelStatus>(step.Status),
                                    .FunnelContents = contents,
                                    .FunnelSeq = step.Sequence});
}

void TitleFunnel::LogBegin(Step step) { LogTitleStep(step, FunnelStatus::Begin); }
void TitleFunnel::LogEnd(Step step) { LogTitleStep(step, FunnelStatus::End); }

}
