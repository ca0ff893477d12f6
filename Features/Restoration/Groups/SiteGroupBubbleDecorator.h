#pragma once

#include <map>
#include <optional>

#include "Base/Scenes/SceneObjectPool.h"
#include "Engine/Core/Event.h"
#include "Features/Restoration/Groups/SiteGroupBubble.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

namespace Nimb::Framework {
class PinGroupRegistry;
}

namespace Nimb::Game {

// Shows over the land around the open one what can be freed now and next.
class SiteGroupBubbleDecorator : public Component, public IMyVillageDecorator, public Framework::ISceneObjectResolver {
public:
    void Decorate() override;
    void Undecorate() override;
    // By the number of the group.
    Task<SceneObject*> GetAsync(std::optional<std::string> id) override;

    void OnDestroy() override;
    static void Describe(ComponentRecord<SiteGroupBubbleDecorator>& record);

private:
    void AddMissingBubbles();
    void CreateBubble(SiteGroupIndex group);
    void Remove(SiteGroupIndex group);
    void HandleOnLevelUpSequenceComplete();
    void HandleOnClickBubble(SiteGroupIndex group, bool isUnlockable);

    Container* _container = nullptr;
    Framework::PinGroupRegistry* _pinGroups = nullptr;
    Framework::SceneObjectResolverRegistry* _resolvers = nullptr;
    TransactionNotifier* _notifier = nullptr;
    GameEventBus* _events = nullptr;
    const VillageLayout* _layout = nullptr;
    const SiteGroupUnlockConditionChecker* _conditions = nullptr;
    // It takes the camera of the village, which has to find its place first.
    Later<SiteGroupUnlockFlow> _siteGroupUnlockFlow;

    std::optional<SceneObjectPool<SiteGroupBubble>> _pool;
    std::map<SiteGroupIndex, Handle<SiteGroupBubble>> _bubbles;
    Subscriptions _subscriptions;
};

}
