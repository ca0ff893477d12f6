#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Production/Fwd.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"
#include "Game/Previews/Bubbles/BuildingBubbles.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

namespace Nimb::Game {

// Shows over each building site of the player how far it is. A tap leads to building.
class ConstructionCompleteBubbleDecorator : public Component,
                                            public IMyVillageDecorator,
                                            public Framework::ISceneObjectResolver {
public:
    void Decorate() override;
    void Undecorate() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    // The bubble over a building of that key, for guides.
    Task<SceneObject*> GetAsync(std::optional<std::string> buildingKey) override;
    static void Describe(ComponentRecord<ConstructionCompleteBubbleDecorator>& record);

private:
    using Segment = std::shared_ptr<SegmentRecord>;

    void Subscribe();
    void Refresh(SegmentGuid building);
    void CreateBubble(const Segment& building);
    void LoadBlueprint(UIConstructionProgressBubble& bubble, const SegmentRecord& building) const;
    void LoadTutorial(UIConstructionProgressBubble& bubble, const SegmentRecord& building) const;
    void HandleOnClick(const Segment& building) const;

    Container* _container = nullptr;
    PinGroupRegistry* _pinGroups = nullptr;
    TransactionNotifier* _notifier = nullptr;
    Framework::SceneObjectResolverRegistry* _resolvers = nullptr;
    const SegmentRecordSet* _segments = nullptr;
    const TutorialBuildModeRecordSet* _tutorials = nullptr;
    const BlueprintBuildModeRecordSet* _blueprints = nullptr;
    const BuildingTable* _buildingTable = nullptr;
    const BuildTutorialTable* _buildTutorialTable = nullptr;
    // They take the camera of the village, which has to find its place first.
    Later<IBlueprintBuildEnterFlow> _blueprintBuildEnterFlow;
    Later<IRenovationBuildEnterFlow> _renovationBuildEnterFlow;

    std::unique_ptr<BuildingBubbles<UIConstructionProgressBubble>> _bubbles;
    Subscriptions _subscriptions;
};

}
