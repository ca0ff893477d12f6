/*
 * Writes the films of a tour as timelines and builds what plays them. For each row of flights,
 * WriteFlight makes a timeline and a screen with a stage of its own, and the names of these
 * screens go into a catalogue. WriteEntryFilm makes the timeline that plays in the village, and
 * CityTourParts::EntryFilm the part that runs it. Curves are text with keys of time, value, slope
 * before and slope after. Timelines and parts meet through names of tracks and paths alone, so
 * these have to match exactly.
 */
#include <fmt/format.h>

#include <algorithm>

#include "Content/Art/Figures/FigureClip.h"
#include "Content/Art/Screens/BlockMachineParts.h"
#include "Content/Art/Screens/CityTourParts.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// How a tour begins: a shuttle flies the player over the sea, and then he sees the village that he has come to. The
// shuttle flies to +X and is seen from -Z.
namespace Nimb::Content {

using namespace BlockMachineParts;

namespace {

// In seconds.
constexpr double flightEnd = 4;

// By day and in the evening. The camera swings around the shuttle between two angles, in degrees.
struct Flight {
    // Ends the address of the screen, of its timeline and of its entry in the catalogue.
    const char* Name;
    const char* Sky;
    // By day the camera turns from -14 to -42, in the evening back the other way, from -46 to -20.
    // Distance is how far it stands behind the pivot that turns.
    float From, To, Distance;
};
constexpr Flight flights[] = {{"Day", "#A9DAF5FF", -14, -42, 29}, {"Evening", "#FBD3A6FF", -46, -20, 26}};

// Two keys with flat slopes, so the movement starts and ends gently. Change(4, -14, -42) goes from
// -14 at 0 seconds to -42 at 4.
std::string Change(double end, float before, float after) {
    return fmt::format("[0,{},0,0],[{},{},0,0]", before, end, after);
}

// Clouds and villages go by while the shuttle stays where it is.
struct Passing {
    const char* Mesh;
    // Where it is when the film begins; from there it moves along X alone.
    Vector3 Place;
    float Size;
    // How far it comes in a second.
    float Speed;
};
// The position in this table gives a sight its number, and with it the name of its part. Nearer
// clouds are faster, 19 at a Z of -8 but 9 at 110, which gives the view its depth. The villages
// all stand just above the sea at -60 and share one speed, so that they keep their distances like
// places on the same ground.
constexpr Passing sights[] = {
    {"TourSkyCloud", {-34, -3, 34}, 1.5f, 13},     {"TourSkyCloud", {6, -8, 24}, 1.1f, 15},
    {"TourSkyCloud", {-66, -8, 70}, 2.6f, 11},     {"TourSkyCloud", {34, -10, 74}, 3, 11},
    {"TourSkyCloud", {56, -5, 30}, 1.5f, 15},      {"TourSkyCloud", {-6, -14, 110}, 3.6f, 9},
    {"TourSkyCloud", {96, -9, 64}, 2.6f, 12},      {"TourSkyCloud", {38, -9, -8}, 0.7f, 19},
    {"TourFarVillage", {-52, -59, 74}, 1.5f, 7},   {"TourFarVillage", {14, -59, 104}, 1.5f, 7},
    {"TourFarVillage", {-116, -59, 124}, 1.5f, 7}, {"TourFarVillage", {70, -59, 80}, 1.5f, 7},
    {"TourFarVillage", {-30, -59, 178}, 1.5f, 7},  {"TourFarVillage", {104, -59, 150}, 1.5f, 7}};

// Names the parts Sight0, Sight1 and so on. FlightCurves counts through the same table in the same
// order to find them again.
ScreenPart Sights() {
    ScreenPart all("Sights");
    int number = 0;
    for (const Passing& sight : sights) {
        all.Add(
            Thing(fmt::format("Sight{}", number++), sight.Mesh).InWorld(sight.Place, {0, 90, 0}).Scaled(sight.Size));
    }
    return all;
}

// The player and the seats are empty places, whose parents or paths WriteFlight hands to
// CityTourEnterLongTake. A turn of 90 looks along +X, the way of flight; the player's 128 turns
// him 38 degrees further, towards the camera.
ScreenPart Shuttle() {
    ScreenPart shuttle = Thing("Shuttle", "TourShuttle"), others("Others");
    // A place for each, who look ahead.
    constexpr Vector3 seats[] = {{-0.7f, 1.2f, -1.15f}, {-0.7f, 1.2f, 1.15f}, {-4.2f, 1.2f, 1.05f}};
    int number = 0;
    for (const Vector3 seat : seats) {
        others.Add(ScreenPart(fmt::format("Seat{}", number++)).InWorld(seat, {0, 90, 0}).OnLayer(stageLayer));
    }
    return shuttle.Add(ScreenPart("Player").InWorld({2.8f, 0.95f, -0.4f}, {0, 128, 0}).OnLayer(stageLayer))
        .Add(std::move(others));
}

ScreenPart Stage(const Flight& flight) {
    // The stage lies 12000 below the origin, far beyond the 900 that its camera can see, so that
    // the village and the stage stay out of each other's picture. The camera hangs on Swing, a
    // pivot near the shuttle: turning Swing alone carries the camera around in a circle and keeps
    // the shuttle in view. The mask has the single bit of stageLayer, so whatever is to be seen
    // here must be on that layer.
    return ScreenPart("Stage")
        .InWorld({0, -12000, 0})
        .Add(ScreenPart("Swing")
                 .InWorld({0.6f, 1.6f, 0}, {0, flight.From, 0})
                 .Add(ScreenPart("Camera")
                          .InWorld({0, 5.4f, -flight.Distance}, {11, 0, 0})
                          .With("Camera",
                                fmt::format(R"({{"cullingMask":{},"clearFlags":"SolidColor","backgroundColor":"{}",
"fieldOfView":30,"farClipPlane":900}})",
                                            1 << stageLayer, flight.Sky))))
        .Add(Thing("Sea", "TourSea").InWorld({0, -60, 0}))
        .Add(Shuttle())
        .Add(Sights());
}

// Each Move ends with a comma, so the result does too, and WriteFlight cuts the last one off. The
// keys for the rocking of the shuttle end at a written 4, which has to follow flightEnd if that
// changes.
std::string FlightCurves(const Flight& flight) {
    std::string curves = Move("Swing", "LocalEulerAngles.y", Change(flightEnd, flight.From, flight.To)) +
                         Move("Shuttle", "LocalPosition.y", "[0,0,0,0],[1,0.5,0,0],[2.2,-0.3,0,0],[4,0.4,0,0]") +
                         Move("Shuttle", "LocalEulerAngles.x", "[0,-5,0,0],[1.6,4,0,0],[2.8,-2,0,0],[4,3,0,0]");
    int number = 0;
    for (const Passing& sight : sights) {
        const float way = sight.Speed * static_cast<float>(flightEnd);
        // Both slopes equal the speed, so the sight passes evenly, without easing. The first cloud
        // comes 13 * 4 = 52 closer to -X: from -34 to -86.
        curves += Move(
            fmt::format("Sights/Sight{}", number++), "LocalPosition.x",
            fmt::format("[0,{0},0,{1}],[{2},{3},{1},0]", sight.Place.x, -sight.Speed, flightEnd, sight.Place.x - way));
    }
    return curves;
}

ScreenPart Message() {
    // Starts transparent, so that nothing flashes up before the timeline fades it in between 0.7
    // and 1.1 seconds. The height of 88 is also where the curve in WriteFlight lets it come to
    // rest.
    return ScreenPart("Message")
        .At({0.5f, 0}, {0, 88}, {1240, 132})
        .With("UIImage", Plate(card, 66, fmt::format("{},{}", unseen, shadow)))
        .With("CanvasGroup", R"({"Alpha":0})")
        .Add(ScreenPart("Sign").At({0, 0.5f}, {44, 0}, {64, 64}).With("UIImage", Picture("Glyph_Home", orange)))
        .Add(Told("Words", {text, 56}).Fill({260, 32}));
}

// The player greets twice, and looks on in between.
std::string Greetings() {
    const auto play = [](std::string_view movement) {
        // The movement has to be the name of one of these clips, since what is found is used at
        // once. The list must live until Describe has returned, as the iterator points into it.
        const std::vector<FigureClip> clips = FigureClips();
        return fmt::format(R"({{"type":"AnimationClipAsset","clip":{}}})",
                           std::ranges::find(clips, movement, &FigureClip::Name)->Describe());
    };
    // The two greetings last from 0.3 to 1.8 and from 2.4 to 3.9 seconds, so both are over before
    // the film ends at 4.
    return fmt::format(R"({{"type":"PipoAnimationTrack","name":"Player","resetAsset":{0},"clips":[
{{"start":0.3,"duration":1.5,"easeIn":0.2,"easeOut":0.2,"asset":{1}}},
{{"start":2.4,"duration":1.5,"easeIn":0.2,"easeOut":0.2,"asset":{1}}}]}},)",
                       play("Idle"), play("SayHiR"));
}

// The timeline of the screen moves the stage, too, which stands apart from it.
void WriteFlight(ScreenFolder& screens, const Flight& flight) {
    // The list in tourFilms spells this address out again, and the Director below adds Film to it
    // to find the timeline.
    const std::string address = fmt::format("CityTourEnterLongTake_{}", flight.Name);
    const std::string stage = FlightCurves(flight);
    // JSON allows no comma after the last curve, hence the shortened view of the text. The tracks
    // themselves keep their closing commas. The view points into stage, which therefore has to be
    // a named string that outlives the call.
    AddTimeline(screens.Art, address + "Film", "Screen", flightEnd,
                Curve("Safe/Message", "CanvasGroup", "Alpha", "[0,0,0,0],[0.7,0,0,0],[1.1,1,0,0],[4,1,0,0]") +
                    Curve("Safe/Message", "RectTransform", "AnchoredPosition.y",
                          "[0,20,0,0],[0.7,20,0,0],[1.1,88,0,0],[4,88,0,0]"),
                "",
                fmt::format(R"({{"type":"AnimationTrack","name":"Stage","clips":[{{"start":0,"duration":{0},
"asset":{{"type":"AnimationClipAsset","clip":{{"name":"Flight","length":{0},"curves":[{1}]}}}}}}]}},{2})",
                            flightEnd, std::string_view(stage).substr(0, stage.size() - 1), Greetings()));
    // The camera of the stage is shown as a picture that fills the screen, and the message comes
    // after it so as to lie on top. Hold keeps the last moment standing when the timeline has run
    // out.
    screens.Add(address, ScreenPart("")
                             .Fill()
                             .With("Director", fmt::format(R"({{"Timeline":"{}Film","AtEnd":"Hold","Bindings":[
{{"track":"Screen","target":"."}},{{"track":"Stage","target":"Stage"}}]}})",
                                                           address))
                             .With("CityTourEnterLongTake",
                                   R"({"_director":".","_mainPipoRoot":"Stage/Shuttle/Player",
"_extraPipoRoot":"Stage/Shuttle/Others","_messageText":"Safe/Message/Words",
"_dayNightModelProvider":"DayNightModelProvider","_dayNightProgress":0.1})")
                             .Add(ScreenPart("Picture")
                                      .Fill()
                                      .With("RawImage", "{}")
                                      .With("StagePicture", R"({"_stage":"Stage","_camera":"Stage/Swing/Camera"})"))
                             .Add(ScreenPart("Safe").Fill().With("SafeArea", safeArea).Add(Message()))
                             .Add(Stage(flight)));
}

// ---- In the village

// In seconds. The camera comes down towards the village, always above its roofs, and then stands behind the player, who
// walks into the picture.
constexpr double overVillage = 2.7, walking = 3, standing = 5, entryEnd = 6;

// Views that overlap blend into each other, and the last one into what the camera goes on from.
std::string View(double start, double end, std::string_view change, double easeOut = 0) {
    // Takes start and end but writes start and duration: 3.6 and 5.8 become a duration of 2.2. The
    // change is the inside of a JSON object, without its braces.
    return fmt::format(R"({{"start":{},"duration":{},"easeOut":{},"asset":{{"type":"CameraArmControlClip",
"template":{{"cameraChange":{{{}}}}}}}}})",
                       start, end - start, easeOut, change);
}
std::string CameraTrack(std::string_view name, const std::string& first, const std::string& second) {
    return fmt::format(R"({{"type":"CameraArmControlTrack","name":"{}","clips":[{},{}]}},)", name, first, second);
}

void WriteEntryFilm(ArtFolder& art) {
    std::string markers;
    // Marks 2.7, 3, 5 and 5.9 seconds. The last one comes a little early so that it is passed
    // before the film is over.
    for (const double time : {overVillage, walking, standing, entryEnd - 0.1}) {
        markers += SignalMarker(time, "PhaseSignalAsset", R"("phase":"LoadNext")");
    }
    // The SignalReceiver in EntryFilm waits for exactly this name.
    markers += SignalMarker(standing + 0.2, "SignalAsset", R"("name":"TellWhatWaits")");
    // He waits at -9 until 3 seconds and then walks evenly to 0 at 5. The slope of 4.5 is those 9
    // over 2 seconds and has to be worked out anew if walking or standing changes. Two keys at 3
    // seconds let the slope jump from rest to full pace.
    std::string way = Move(
        "Body", "LocalPosition.z",
        fmt::format("[0,-9,0,0],[{0},-9,0,0],[{0},-9,0,4.5],[{1},0,4.5,0],[{2},0,0,0]", walking, standing, entryEnd));
    // Drops the comma that Move leaves at the end, as this curve is the last of its list.
    way.pop_back();
    // Both views over the village cover the same 2.9 seconds, so the camera blends from one to the
    // other all the way: the distance shrinks from 230 to 140. They run 0.2 past the start of the
    // second track. Behind the player the views overlap from 3.6 to 5, and the last second of the
    // second one, from 4.8 to 5.8, hands the camera back.
    const std::string tracks =
        CameraTrack("Over the village",
                    View(0, overVillage + 0.2, R"("RootSpin":205,"ElbowTilt":42,"CameraDistance":230)"),
                    View(0, overVillage + 0.2, R"("RootSpin":262,"ElbowTilt":26,"CameraDistance":140)")) +
        // From above, since his space port stands behind him.
        CameraTrack("Behind the player", View(overVillage, standing, R"("ElbowTilt":74,"CameraDistance":64)"),
                    View(3.6, 5.8, R"("ElbowTilt":55,"CameraDistance":22)", 1)) +
        fmt::format(R"({{"type":"AnimationTrack","name":"Way in","clips":[{{"start":0,"duration":{0},"asset":{{
"type":"AnimationClipAsset","clip":{{"name":"WayIn","length":{0},"curves":[{1}]}}}}}}]}},)",
                    entryEnd, way);
    // The name fades out from 4.6 to 5 seconds and is gone when the player stands. It slides in
    // from -60 to 56, the place that VillageName gives it.
    AddTimeline(
        art, "CityTourEntryFilm", "Screen", entryEnd,
        Curve("Safe/Village", "CanvasGroup", "Alpha",
              fmt::format("[0,0,0,0],[0.4,0,0,0],[0.8,1,0,0],[{},1,0,0],[{},0,0,0]", standing - 0.4, standing)) +
            Curve("Safe/Village", "RectTransform", "AnchoredPosition.x",
                  "[0,-60,0,0],[0.4,-60,0,0],[0.8,56,0,0],[6,56,0,0]"),
        markers, tracks);
}

ScreenPart VillageName() {
    return ScreenPart("Village")
        .At({0, 0}, {56, 64}, {860, 168})
        .With("UIImage", Plate(card, 84, fmt::format("{},{}", unseen, shadow)))
        .With("CanvasGroup", R"({"Alpha":0})")
        .Add(Avatar({0, 0.5f}, {16, 0}, 136))
        .Add(Told("Name", {text, 54, "MiddleLeft"}).Fill({230, 56}, {60, 0}));
}

// The comma goes before each entry but the first, which gives a valid list for the catalogue.
const RegisterScreens tourFilms([](ScreenFolder& screens) {
    std::string list;
    for (const Flight& flight : flights) {
        WriteFlight(screens, flight);
        list += fmt::format(R"({}"CityTourEnterLongTake_{}")", list.empty() ? "" : ",", flight.Name);
    }
    screens.Art.AddSettings({"CityTourEnterLongTakeList"}, "CityTourEnterLongTakeCatalog",
                            fmt::format(R"({{"_longTakeList":[{}]}})", list));
    WriteEntryFilm(screens.Art);
});

}

ScreenPart CityTourParts::EntryFilm() {
    // The bits say which values a camera arm sets. The views of the second track give no RootSpin,
    // so the Player part below leaves out the 8 and sets just tilt and distance.
    constexpr int spinTiltAndDistance = 8 + 16 + 32;
    // Paths begin with @, this part itself, so the film works wherever the activity holds it. Each
    // binding repeats the name of a track from WriteEntryFilm, except Screen, which AddTimeline is
    // given. Body below WayIn is what the way in moves.
    return ScreenPart("EntryFilm")
        .Fill()
        .With("Director", R"({"Timeline":"CityTourEntryFilm","Bindings":[{"track":"Screen","target":"@"},
{"track":"Over the village","target":"@/Village:CameraArmControlBehaviour"},
{"track":"Behind the player","target":"@/Player:CameraArmControlBehaviour"},{"track":"Way in","target":"@/WayIn"}]})")
        .With("CutsceneReceiver", "{}")
        .With("SignalReceiver", R"({"Reactions":[{"signal":"TellWhatWaits","reaction":{"calls":[
{"target":"@:CityTourEntryLongTakeBehaviour","operation":"SetEntryRewardNoti"}]}}]})")
        .With("CityTourEntryLongTakeBehaviour", R"({"_director":"@","_cutsceneReceiver":"@",
"_cameraArmControlBehaviour":"@/Village","_secondCameraArmControlBehaviour":"@/Player","_wayIn":"@/WayIn",
"_blendDurationToPipoCamera":0.5,"_controlPanel":"UICityTourPanel","_minimapOpenDelay":0.4,
"_minimapIconShakingDuration":0.8,"_cityOwnerPicture":"@/Safe/Village/Avatar","_cityNameText":"@/Safe/Village/Name"})")
        // Nobody steers or uses anything meanwhile.
        .With("CharacterControllerLockBehaviour", "{}")
        .With("VillageInteractionHideBehaviour", "{}")
        .Add(ScreenPart("Village").With("CameraArmControlBehaviour",
                                        fmt::format(R"({{"DirtyFlag":{}}})", spinTiltAndDistance)))
        .Add(ScreenPart("Player").With("CameraArmControlBehaviour", fmt::format(R"({{"DirtyFlag":{}}})", 16 + 32)))
        .Add(ScreenPart("WayIn").Add(ScreenPart("Body")))
        .Add(ScreenPart("Safe").Fill().With("SafeArea", safeArea).Add(VillageName()));
}

}
