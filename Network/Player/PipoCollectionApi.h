/*
 * Declares the reward claims for Pipo collections, with a result type for each of them.
 */
#pragma once

#include "Base/Types/PipoKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

using ReceivePipoCollectionBookLevelRewardApiResult =
    SendResult<Protocol::ProtoReceivePipoCollectionBookLevelRewardRes>;
using ReceivePipoCollectionBookCompleteRewardApiResult =
    SendResult<Protocol::ProtoReceivePipoCollectionBookCompleteRewardRes>;

// Collections of Pipos that belong together.
struct IPipoCollectionApi {
    virtual ~IPipoCollectionApi() = default;
    // With applyToUI false, the item update carries no UI change signal, so the caller has to see
    // to it that the screen catches up.
    virtual Task<ReceivePipoCollectionBookLevelRewardApiResult> ReceivePipoCollectionBookLevelRewardAsync(
        PipoCollectionKey key, bool applyToUI) = 0;
    // Has no applyToUI parameter. It acts like the level reward with false, so its items also
    // arrive without the UI change signal.
    virtual Task<ReceivePipoCollectionBookCompleteRewardApiResult> ReceivePipoCollectionBookCompleteRewardAsync(
        PipoCollectionKey key) = 0;
};

class PipoCollectionApi : public Api, public IPipoCollectionApi {
public:
    using Interfaces = Types<IPipoCollectionApi>;
    using Api::Api;

    Task<ReceivePipoCollectionBookLevelRewardApiResult> ReceivePipoCollectionBookLevelRewardAsync(
        PipoCollectionKey key, bool applyToUI) override;
    Task<ReceivePipoCollectionBookCompleteRewardApiResult> ReceivePipoCollectionBookCompleteRewardAsync(
        PipoCollectionKey key) override;
};

}
