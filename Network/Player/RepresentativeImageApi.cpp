/*
 * Asks where the pictures of a player are found and uploads a new picture for one slot.
 */
#include "Network/Player/RepresentativeImageApi.h"

#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Network {

Task<std::shared_ptr<const Protocol::ProtoGetRepresentativeImageUrlRes>>
RepresentativeImageApi::GetRepresentativeImageUrlAsync(Mid mid, std::vector<RepresentativeImageSlotType> slots) {
    Protocol::ProtoGetRepresentativeImageUrlReq request;
    request.set_mid(mid.ToString());
    // Slots travel as the numbers of the enum, so those numbers are part of the protocol.
    // Renumbering them would address other slots.
    for (const auto slot : slots) request.add_slotids(static_cast<int>(slot));
    return Send(*_sender, Rpcs::GetRepresentativeImageUrl, std::move(request));
}

Task<std::shared_ptr<const Protocol::ProtoChangeRepresentativeImageRes>>
RepresentativeImageApi::ChangeRepresentativeImageAsync(RepresentativeImageSlotType slot, std::string imageBytes) {
    Protocol::ProtoChangeRepresentativeImageReq request;
    request.set_slotid(static_cast<int>(slot));
    // Moves the bytes, which spares a second copy of the picture in memory.
    request.set_imagebytes(std::move(imageBytes));
    return Send(*_sender, Rpcs::ChangeRepresentativeImage, std::move(request));
}

}
