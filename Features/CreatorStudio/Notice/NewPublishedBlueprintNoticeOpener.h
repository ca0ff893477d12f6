#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Framework/Looks/CustomTweens/GroupTweener.h"

namespace Nimb::Framework {
class UILayerManager;
}

namespace Nimb::Game {

class GainEffectPlayer;
class HudViews;

// A blueprint that others can buy from now on.
class UIPublishedNewBlueprintNoti : public Component {
public:
    void LoadContents(const PublishedBlueprintRecord& blueprint, const StructureModelRecord& structure);
    // Ends when the player has seen it.
    Task<> WaitForCompleteLongTake();
    static void Describe(ComponentRecord<UIPublishedNewBlueprintNoti>& record);

private:
    Handle<Framework::GroupTweenerBehaviour> _entrance;
    Handle<BuildingPreviewImage> _buildingPreviewImage;
    Handle<UIText> _blueprintNameText;
};

// Shows it, and lets it fly to the studio.
class NewPublishedBlueprintNoticeOpener : public Object {
public:
    NewPublishedBlueprintNoticeOpener(Container& diContainer, const Framework::UILayerManager& layers,
                                      GainEffectPlayer& gainEffectPlayer, const HudViews& hudViews,
                                      Network::StructureModelRecordRepo& structures)
        : _diContainer(diContainer),
          _layers(layers),
          _gainEffectPlayer(gainEffectPlayer),
          _hudViews(hudViews),
          _structures(structures) {}

    // Its blocks are known by then. Ends when it has landed.
    Task<> ShowAsync(std::shared_ptr<PublishedBlueprintRecord> blueprint);

private:
    Container& _diContainer;
    const Framework::UILayerManager& _layers;
    GainEffectPlayer& _gainEffectPlayer;
    const HudViews& _hudViews;
    Network::StructureModelRecordRepo& _structures;
};

}
