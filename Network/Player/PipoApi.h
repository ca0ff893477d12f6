/*
 * Declares the calls for drawing Pipos, marking them as met and claiming first-collection rewards.
 * Each method has its own result alias, built on the protocol response, and the class implements
 * the interface with the constructor of its Api base.
 */
#pragma once

#include "Base/Types/PipoKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

using GachaPerkPipoApiResult = SendResult<Protocol::ProtoGachaPerkPipo2Res>;
using GachaTutorialPerkPipoApiResult = SendResult<Protocol::ProtoGachaTutorialPerkPipo2Res>;
using AddHaveMetPerkPipoApiResult = SendResult<Protocol::Empty>;
using ReceivePipoFirstCollectRewardApiResult = SendResult<Protocol::ProtoReceivePipoFirstCollectRewardRes>;

struct IPipoApi {
    virtual ~IPipoApi() = default;
    // Draws Pipos.
    virtual Task<GachaPerkPipoApiResult> GachaPerkPipoAsync(int count, Protocol::ProtoGachaPayKind payKind,
                                                            PipoGachaGateKey gateKey) = 0;
    // Takes a tutorial key in place of the gate and has no pay kind. Its effect on the model is
    // that of a plain draw with the same count.
    virtual Task<GachaTutorialPerkPipoApiResult> GachaTutorialPerkPipoAsync(int count,
                                                                            PipoGachaTutorialKey tutorialKey) = 0;
    // The protocol response is empty, so the news lies in the model, where the Pipo is added as
    // encountered.
    virtual Task<AddHaveMetPerkPipoApiResult> AddHaveMetPerkPipoAsync(PerkKey key) = 0;
    // Covers one Pipo for each call. A caller with several rewards to claim has to send a request
    // for each.
    virtual Task<ReceivePipoFirstCollectRewardApiResult> ReceivePipoFirstCollectRewardAsync(PerkKey key) = 0;
};

class PipoApi : public Api, public IPipoApi {
public:
    using Interfaces = Types<IPipoApi>;
    using Api::Api;

    Task<GachaPerkPipoApiResult> GachaPerkPipoAsync(int count, Protocol::ProtoGachaPayKind payKind,
                                                    PipoGachaGateKey gateKey) override;
    Task<GachaTutorialPerkPipoApiResult> GachaTutorialPerkPipoAsync(int count,
                                                                    PipoGachaTutorialKey tutorialKey) override;
    Task<AddHaveMetPerkPipoApiResult> AddHaveMetPerkPipoAsync(PerkKey key) override;
    Task<ReceivePipoFirstCollectRewardApiResult> ReceivePipoFirstCollectRewardAsync(PerkKey key) override;
};

}
