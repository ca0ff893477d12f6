/*
 * Declares the normal and the tutorial draw of special blocks, as an interface for callers and a
 * class that sends the requests.
 */
#pragma once

#include <optional>

#include "Base/Types/BlockKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

using GachaPickUpSpecialBlockApiResult = SendResult<Protocol::ProtoGachaPickUpSpecialBlockRes>;
using GachaTutorialPickUpSpecialBlockApiResult = SendResult<Protocol::ProtoGachaTutorialPickUpSpecialBlockRes>;

// Machines that give special blocks.
struct ISpecialBlockGachaApi {
    virtual ~ISpecialBlockGachaApi() = default;
    // The context names an advertisement that the player has watched for it.
    virtual Task<GachaPickUpSpecialBlockApiResult> GachaPickUpSpecialBlockAsync(
        Protocol::ProtoGachaPayKind payKind, SpecialBlockMachineKey machineKey,
        std::optional<std::string> adContextId) = 0;
    // Takes no pay kind, machine or context: the request goes out empty, and the blocks are read
    // from the answer.
    virtual Task<GachaTutorialPickUpSpecialBlockApiResult> GachaTutorialPickUpSpecialBlockAsync() = 0;
};

// Adds no fields; the constructors and the sender come from Api.
class SpecialBlockGachaApi : public Api, public ISpecialBlockGachaApi {
public:
    using Interfaces = Types<ISpecialBlockGachaApi>;
    using Api::Api;

    // With an empty context the request is sent without that field.
    Task<GachaPickUpSpecialBlockApiResult> GachaPickUpSpecialBlockAsync(
        Protocol::ProtoGachaPayKind payKind, SpecialBlockMachineKey machineKey,
        std::optional<std::string> adContextId) override;
    Task<GachaTutorialPickUpSpecialBlockApiResult> GachaTutorialPickUpSpecialBlockAsync() override;
};

}
