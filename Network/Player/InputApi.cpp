/*
 * Has the server check a name that the player typed and hands back the answer without building a
 * transaction.
 */
#include "Network/Player/InputApi.h"

#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

Task<std::shared_ptr<const Protocol::ProtoValidateNameRes>> InputApi::ValidateNameAsync(std::string text,
                                                                                        bool allowSpecialChar,
                                                                                        bool useNimbDict) {
    Protocol::ProtoValidateNameReq request;
    // The text moves into the request, so the parameter must not be read after this line.
    request.set_name(std::move(text));
    request.set_allowspecialchar(allowSpecialChar);
    request.set_usenimbdict(useNimbDict);
    return Send(*_sender, Rpcs::ValidateName, std::move(request));
}

}
