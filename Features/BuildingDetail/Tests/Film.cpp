/*
 * Tests that the crowd is scattered with space between the Pipos, and that user names break after
 * ten characters.
 */
#include <gmock/gmock.h>

#include "Features/BuildingDetail/Film/AttractionBuildCompleteLongTake.h"
#include "Features/BuildingDetail/Film/AttractionCrowd.h"

namespace Nimb::Game {

TEST(AttractionCrowd, LeavesRoomForEachPipo) {
    const Rect ground{-30, 6, 12, 12};
    EXPECT_EQ(3u, AttractionCrowd::Scatter(ground, 3).size());
    const std::vector<Vector2> places = AttractionCrowd::Scatter(ground, 300);
    // Places 2 apart on a side of 12 fit at most 7 times, at 0, 2 and so on up to 12, so 49 is the
    // limit.
    EXPECT_LT(places.size(), 50u) << "There is no room for more.";
    for (auto place = places.begin(); place != places.end(); ++place) {
        EXPECT_TRUE(ground.Contains(*place));
        EXPECT_TRUE(std::all_of(places.begin(), place, [=](Vector2 other) {
            return std::abs(place->x - other.x) >= 2 || std::abs(place->y - other.y) >= 2;
        }));
    }
}

TEST(AttractionFilm, ShowsLongNamesInTwoLines) {
    EXPECT_EQ("Tenletters", AttractionBuildCompleteLongTake::WrapUserName("Tenletters"));
    EXPECT_EQ("Elevenlett\ner", AttractionBuildCompleteLongTake::WrapUserName("Elevenletter"));
    // Eleven characters, though far more bytes in UTF-8: the limit counts characters.
    EXPECT_EQ("이름이아주긴사람이살\n아", AttractionBuildCompleteLongTake::WrapUserName("이름이아주긴사람이살아"));
}

}
