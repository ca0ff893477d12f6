/*
 * Cuts the ordered blocks of a building into scenes. The constructor only notes where each scene
 * begins and how many blocks it asks for; GetScenes copies the blocks out and cuts these ranges to
 * what there is.
 */
#include "Features/Showcase/Timelapse/Timelapse.h"

#include <algorithm>
#include <cmath>

#include "Engine/Assets/AssetKind.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<TimelapsePlayerSettings> registeredTimelapsePlayerSettings;
}

void TimelapsePlayerSettings::Describe(Record<TimelapsePlayerSettings>& record) {
    using Self = TimelapsePlayerSettings;
    record.Fields<&Self::SceneCount, &Self::SceneDuration, &Self::MinBlockCountPerScene, &Self::MaxBlockCountPerScene,
                  &Self::ShowQrCodeScene, &Self::FocusCameraToBlocks, &Self::FOVOverride, &Self::StartTilt,
                  &Self::EndTilt, &Self::RangeMultiplier, &Self::AngularVelocity, &Self::FinalAngularVelocity,
                  &Self::FinalDistanceMultiplier, &Self::CaptureResolution>();
}

Timelapse::Timelapse(const TimelapsePlayerSettings& settings, std::vector<BlockNode> blocks)
    : _blocks(std::move(blocks)) {
    const int total = static_cast<int>(_blocks.size());
    int sum = 0;
    for (int i = 1; total > 0 && i <= settings.SceneCount && sum != total; ++i) {
        // Each target is counted from the start, so rounding errors don't add up. 10 blocks in 4
        // scenes have the targets 2.5, 5, 7.5 and 10, which gives 2, 3, 3 and 2 blocks.
        const float target =
            static_cast<float>(total) / static_cast<float>(settings.SceneCount) * static_cast<float>(i);
        // Halves go to the even number.
        const int count = std::max(settings.MinBlockCountPerScene,
                                   static_cast<int>(std::nearbyint(static_cast<double>(target))) - sum);
        _scenes.push_back({sum, count});
        sum += count;
    }
}

std::vector<Timelapse::Scene> Timelapse::GetScenes() const {
    const int total = static_cast<int>(_blocks.size());
    std::vector<Scene> scenes;
    for (const Part& part : _scenes) {
        // The minimum can push the parts past the end. 10 blocks in 4 scenes of at least 4 give
        // parts at 0, 4, 8 and 12: the third keeps 2 blocks, the fourth none.
        const int begin = std::min(part.Index, total), end = std::min(part.Index + part.Count, total);
        const int index = static_cast<int>(scenes.size());
        scenes.push_back({{_blocks.begin() + begin, _blocks.begin() + end}, index, index == SceneCount() - 1});
    }
    return scenes;
}

}
