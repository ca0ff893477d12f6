/*
 * Declares the calls that look up and change the pictures of a player, sorted by slot.
 */
#pragma once

#include "Base/Records/CompositeKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"

namespace Nimb::Network {

// The pictures that a player shows others.
struct IRepresentativeImageApi {
    virtual ~IRepresentativeImageApi() = default;
    // Takes the player's id, so it also works for others, and can ask for several slots at once.
    virtual Task<std::shared_ptr<const Protocol::ProtoGetRepresentativeImageUrlRes>> GetRepresentativeImageUrlAsync(
        Mid mid, std::vector<RepresentativeImageSlotType> slots) = 0;
    // Takes no player id, as it changes the pictures of the sender. The string serves as a byte
    // buffer, not as text. No model record changes, so the caller must use the answer to show the
    // new picture.
    virtual Task<std::shared_ptr<const Protocol::ProtoChangeRepresentativeImageRes>> ChangeRepresentativeImageAsync(
        RepresentativeImageSlotType slot, std::string imageBytes) = 0;
};

class RepresentativeImageApi : public Api, public IRepresentativeImageApi {
public:
    using Interfaces = Types<IRepresentativeImageApi>;
    using Api::Api;

    Task<std::shared_ptr<const Protocol::ProtoGetRepresentativeImageUrlRes>> GetRepresentativeImageUrlAsync(
        Mid mid, std::vector<RepresentativeImageSlotType> slots) override;
    Task<std::shared_ptr<const Protocol::ProtoChangeRepresentativeImageRes>> ChangeRepresentativeImageAsync(
        RepresentativeImageSlotType slot, std::string imageBytes) override;
};

}
