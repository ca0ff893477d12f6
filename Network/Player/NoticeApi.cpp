/*
 * Fetches the rolling notices from the server and returns them without building a transaction.
 */
#include "Network/Player/NoticeApi.h"

#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

Task<GetRollingNoticesIndirectApiResult> NoticeApi::GetRollingNoticesIndirectAsync() {
    return TrySendIndirect(*_sender, Rpcs::GetRollingNotices, {});
}

}
