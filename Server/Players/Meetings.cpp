/*
 * Fills a village's meeting places with mannequins. GuestsOf turns the seed into two groups, and
 * Gather gives them in segment order to the places that the drawing marks as Meeting, seating
 * guests by their position in the group. Entries are appended, so a second call would add them
 * again.
 */
#include "Server/Players/Meetings.h"

#include <algorithm>
#include <array>
#include <vector>

#include "Base/Geometry/FixedRotation.h"
#include "Entities/Village.pb.h"
#include "Server/Content/SampleVillage.h"

namespace Nimb::Server::Meetings {

using namespace Protocol;

namespace {

enum Posture { Idle, Wave, Sit };

// In half metres, and clockwise in quarter turns.
struct Seat {
    int X, Height, Z, Turned;
    Posture Pose;
};
// Taken in order by a group's members, so no group may be larger than this list.
constexpr std::array seats{Seat{12, 1, 20, 2, Sit}, Seat{4, 0, 13, 1, Wave}, Seat{21, 0, 12, 3, Idle}};
constexpr int mannequinBlock = 325;

// The first player's others work, or walk the streets to be talked to.
std::vector<std::vector<int>> GuestsOf(int seed) {
    if (seed == 0) return {{2, 4}, {6}};
    std::vector<int> free{2, 4, 6, 7, 8};
    // The list is turned before it is cut into three and two: seed 7 leaves a remainder of 2,
    // which gives 6, 7, 8 and 2, 4. A negative seed would start before the list.
    std::ranges::rotate(free, free.begin() + seed % std::ssize(free));
    return {{free[0], free[1], free[2]}, {free[3], free[4]}};
}

void Place(ProtoMannequinPlaceInfo& place, const Seat& seat, int pipo) {
    place.set_mannequinblockkey(mannequinBlock);
    place.set_perkpipokey(pipo);
    place.mutable_pos()->set_x(seat.X);
    place.mutable_pos()->set_y(seat.Height);
    place.mutable_pos()->set_z(seat.Z);
    place.set_rot(static_cast<int>(FixedRotation(Dir3::Up, seat.Turned).Pack()));
    place.set_pose(seat.Pose);
}

}

void Gather(ProtoVillageDetail& village, int seed, const SampleVillage& drawing) {
    const std::vector<std::vector<int>> groups = GuestsOf(seed);
    auto group = groups.begin();
    for (const ProtoSegment& segment : village.segments()) {
        const bool isMeeting = drawing.AttractionAt(segment.chunkmin().x(), segment.chunkmin().z(), seed) == "Meeting";
        // Meeting places beyond the second stay empty.
        if (!isMeeting || group == groups.end()) continue;
        ProtoAttractionMannequinInfo& meeting = *village.add_attractionmannequininfolist();
        meeting.set_segmentguidbytes(segment.segmentguidbytes());
        for (std::size_t i = 0; i < group->size(); ++i) Place(*meeting.add_mannequininfos(), seats[i], (*group)[i]);
        ++group;
    }
}

}
