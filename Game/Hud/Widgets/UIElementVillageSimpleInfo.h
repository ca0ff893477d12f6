#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Pipeline/Connecting/PlugConnectBehaviour.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Game/Hud/Fwd.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/Fwd.h"

namespace Nimb::Game {

// Whose village it is, where it lies and how many like it.
class UIElementVillageSimpleInfo : public Component {
public:
    void LoadContents(const SimpleUserRecord& userInfoRecord, const VillageSimpleRecord& villageSimpleRecord);
    void SetTexts(int siteCount, const GCell2& cellCoord);
    // An answer that comes after the next village is forgotten.
    Task<> GetLikeCountAndSetUIAsync(Mid ownerMid);
    static void Describe(ComponentRecord<UIElementVillageSimpleInfo>& record);

private:
    Handle<Framework::PipelineDefGroupComponent> PipelineConfigGroup;
    Handle<UIText> _siteCount, _likeCount, _coordText;
    Handle<Framework::PlugConnectBehaviour> _plugConnectBehaviour;
    IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
    Optional<Network::IUserInteractionApi> _userInteractionApi;
    int _version = 0;
};

}
