/*
 * Declares the interface for creator progress and the class behind it. Three calls return a
 * SendResult and also update the model; the licence lookup returns a shared, read-only message
 * instead.
 */
#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

using ReceiveCreatorRewardApiResult = SendResult<Protocol::ProtoReceiveCreatorRewardRes>;
using GradeUpCreatorApiResult = SendResult<Protocol::ProtoGradeUpCreatorRes>;
using GetCreatorStudioSummaryApiResult = SendResult<Protocol::ProtoGetCreatorStudioSummaryRes>;

// Creators of blueprints, who rise in grade by what others think of their work.
struct ICreatorApi {
    virtual ~ICreatorApi() = default;
    // The experience is the key of the reward to claim, not an amount to add.
    virtual Task<ReceiveCreatorRewardApiResult> ReceiveCreatorRewardAsync(CreatorExp exp) = 0;
    // Takes the grade to reach, not the present one; it is stored in the model once the reply is
    // handled.
    virtual Task<GradeUpCreatorApiResult> GradeUpCreatorAsync(CreatorGrade grade) = 0;
    virtual Task<GetCreatorStudioSummaryApiResult> GetCreatorStudioSummaryAsync() = 0;
    // Of any player.
    virtual Task<std::shared_ptr<const Protocol::ProtoCreatorLicenseInfo>> GetCreatorLicenseInfoAsync(Mid mid) = 0;
};

// Holds no creator state itself, so results are seen in the model or in the returned message.
class CreatorApi : public Api, public ICreatorApi {
public:
    using Interfaces = Types<ICreatorApi>;
    using Api::Api;

    Task<ReceiveCreatorRewardApiResult> ReceiveCreatorRewardAsync(CreatorExp exp) override;
    Task<GradeUpCreatorApiResult> GradeUpCreatorAsync(CreatorGrade grade) override;
    Task<GetCreatorStudioSummaryApiResult> GetCreatorStudioSummaryAsync() override;
    Task<std::shared_ptr<const Protocol::ProtoCreatorLicenseInfo>> GetCreatorLicenseInfoAsync(Mid mid) override;
};

}
