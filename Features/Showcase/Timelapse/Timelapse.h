#pragma once

#include <vector>

#include "Base/Geometry/BlockPlacement.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"
#include "Features/Showcase/Fwd.h"

namespace Nimb::Game {

// How the building of an attraction is shown once more.
struct TimelapsePlayerSettings : Asset {
    int SceneCount = 0;
    // In seconds.
    float SceneDuration = 0;
    // More blocks of a scene than the last one says appear together, without an effect of their own.
    int MinBlockCountPerScene = 1, MaxBlockCountPerScene = 0;
    // Ends with who built it, and a code that leads there.
    bool ShowQrCodeScene = false;
    bool FocusCameraToBlocks = false;
    float FOVOverride = 0;
    float StartTilt = 0, EndTilt = 0;
    // How far the camera stands from the blocks of a scene, for each metre that they take up.
    float RangeMultiplier = 0;
    // In degrees a second.
    float AngularVelocity = 0, FinalAngularVelocity = 0;
    // Of the distance from which the whole building is seen.
    float FinalDistanceMultiplier = 0;
    Vector2Int CaptureResolution{1080, 1920};

    static void Describe(Record<TimelapsePlayerSettings>& record);
};

// The blocks of a building in the order in which they are put up, in scenes of about the same length.
class Timelapse {
public:
    struct Scene {
        std::vector<BlockNode> Blocks;
        int Index = 0;
        bool IsLast = false;
    };

    Timelapse(const TimelapsePlayerSettings& settings, std::vector<BlockNode> blocks);

    int SceneCount() const { return static_cast<int>(_scenes.size()); }
    // The last ones may be empty.
    std::vector<Scene> GetScenes() const;

private:
    struct Part {
        int Index;
        int Count;
    };

    const std::vector<BlockNode> _blocks;
    std::vector<Part> _scenes;
};

}
