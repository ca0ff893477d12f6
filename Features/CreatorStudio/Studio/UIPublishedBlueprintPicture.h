#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

// The building of a blueprint, as soon as its blocks are there.
class UIPublishedBlueprintPicture : public Component {
public:
    using Record = std::shared_ptr<PublishedBlueprintRecord>;

    // Null leaves it empty. What is shown already is not loaded again.
    void LoadContents(const Record& blueprint);
    static void Describe(ComponentRecord<UIPublishedBlueprintPicture>& record);

private:
    Task<> LoadAsync(Record blueprint);

    // Its states: nothing to see yet, and a building.
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<BuildingPreviewImage> _buildingPreview;
    Network::StructureModelRecordRepo* _structureModelRecordRepo = nullptr;
    Record _blueprint;
};

}
