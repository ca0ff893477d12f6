/*
 * Checks how a timelapse spreads the blocks of a village over its scenes, by the number of blocks
 * in each scene.
 */
#include <gmock/gmock.h>

#include "Features/Showcase/Timelapse/Timelapse.h"

namespace Nimb::Game {

TEST(Timelapses, ShowAllBlocksInScenesOfAboutTheSameLength) {
    struct Case {
        int Blocks, Scenes, Least;
        std::vector<int> Counts;
    };
    // Ten blocks in three scenes would be cut at 3.3 and 6.7; cuts at 3 and 7 give 3, 4 and 3. At
    // least four per scene leave 2 and then 0 for the last ones. Two blocks make only two scenes.
    for (const Case& each : {Case{10, 3, 1, {3, 4, 3}}, Case{10, 4, 1, {2, 3, 3, 2}}, Case{10, 4, 4, {4, 4, 2, 0}},
                             Case{0, 4, 1, {}}, Case{2, 4, 1, {1, 1}}}) {
        TimelapsePlayerSettings settings;
        settings.SceneCount = each.Scenes;
        settings.MinBlockCountPerScene = each.Least;
        const Timelapse timelapse(settings, std::vector<BlockNode>(static_cast<std::size_t>(each.Blocks)));
        std::vector<int> counts;
        for (const Timelapse::Scene& scene : timelapse.GetScenes()) {
            counts.push_back(static_cast<int>(scene.Blocks.size()));
            // The count of this scene is already in the list, so the sizes agree exactly at the
            // last one.
            EXPECT_EQ(std::ssize(each.Counts) == std::ssize(counts), scene.IsLast);
        }
        EXPECT_EQ(each.Counts, counts);
    }
}

}
