#pragma once

#include <memory>
#include <vector>

#include "Base/Records/StructureModel.h"
#include "Engine/Injection/Hooks.h"
#include "Game/Previews/Buildings/BuildingPreviewStage.h"

namespace Nimb::Game {

// What a still picture of a building shows, and how.
struct BuildingPicture {
    Base::BuildingKey BuildingKey;
    // Without one it shows the building as it is when it is new.
    std::optional<StructureModel> Blueprint;
    Vector2Int Size;
    BuildingPreviewOption Option;
    // Null is that of all lists.
    Handle<BuildingPreviewSettings> Settings;
    std::optional<float> SizeMultiplier;

    bool operator==(const BuildingPicture&) const = default;
};

// Draws the still pictures of all lists on one stage, one in each frame, and keeps them for a while for whoever comes
// back to them.
class BuildingPictures : public Object, public ITickable {
public:
    using Interfaces = Types<ITickable>;
    BuildingPictures(Container& container, const Model::SegmentRoughHeightCalculator& heights)
        : _container(container), _heights(heights) {}

    // Transparent until its turn has come. It stays for as long as somebody holds it, and a minute longer while there
    // is room.
    std::shared_ptr<RenderTexture> Get(const BuildingPicture& picture);

    void Tick() override;

private:
    struct KeptPicture {
        BuildingPicture Picture;
        std::shared_ptr<RenderTexture> Texture;
        bool IsDrawn = false;
        double LastHeld = 0;
        bool IsHeld() const { return Texture.use_count() > 1; }
    };

    BuildingPreviewStage& Stage();
    void Draw(const KeptPicture& kept);
    void MakeRoom();
    void DropUnused();

    Container& _container;
    const Model::SegmentRoughHeightCalculator& _heights;
    Handle<BuildingPreviewStage> _stage;
    Handle<BuildingPreviewSettings> _usualSettings;
    // Whoever asked last stands last.
    std::vector<KeptPicture> _pictures;
};

}
