#include <fmt/format.h>

#include "Content/Art/Screens/HudScreens.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

namespace {

// The ground of a mode: an empty panel, over which all others lie, and the buttons of the mode. What comes up by itself
// waits for a panel of this name.
ScreenPart Activity(std::string_view group) {
    return ScreenPart("")
        .Fill()
        .With("PanelStackPushBehaviour", R"({"_panel":"UIMainPanel"})")
        .Add(ScreenPart("UIMainPanel")
                 .Fill()
                 .With("PersistentPanel", "{}")
                 .With("GlobalTabBarMaskBehaviour", fmt::format(R"({{"_activate{}Group":true}})", group)));
}

}

void WriteScreens(const std::filesystem::path& folder) {
    std::filesystem::create_directories(folder);
    WriteTransitions(folder);
    WriteCloudCovers(folder);
    WritePipoScreens(folder);
    WriteToasts(folder);
    WritePins(folder);
    WritePriceScreen(folder);
    WriteCelebrations(folder);
    WriteUnlocks(folder);
    WriteBuildComplete(folder);
    const auto write = [&](const std::string& address, const ScreenPart& root) {
        root.WriteTo(folder / (address + ".json"));
    };
    write("UITopLeftGroup", TopLeftGroup());
    write("UITopLeftThumb", TopLeftThumb());
    write("UIMenuPopup", MenuPopup());
    write("UIOtherUserProfilePopup", OtherUserProfilePopup());
    write("UITouchEffect", TouchSparks());
    write("UITopRightGroup", TopRightGroup());
    write("UIGlobalTabBar", TabBar());
    for (const auto& [mode, group] : {std::pair{"MyVillage", "MyVillage"},
                                      {"SomeoneVillage", "SomeoneVillage"},
                                      {"CityRating", "CityRatingVillage"},
                                      {"EmptyCell", "EmptyCell"},
                                      {"UnknownWaiting", "UnknownWaiting"}}) {
        write(std::string(mode) + "Activity", Activity(group));
    }
    // From above all villages there is a way home as well.
    write("VillageExploreActivity",
          ScreenPart("").Fill().With("GlobalTabBarMaskBehaviour", R"({"_activateEmptyCellGroup":true})"));
}

void WriteScreenAnimations(ArtFolder& art) {
    WriteTransitionAnimation(art);
    WriteCloudCoverTimelines(art);
    WritePipoScreenAnimations(art);
    WriteToastAnimation(art);
    WritePinCatalog(art);
    WritePriceColors(art);
    WriteEntrances(art);
    // Out of sight, the group learns what is to be seen when it comes back.
    constexpr const char* clip = R"({{"name":"{}","length":0.3,"curves":[{{"path":"Content","component":"RectTransform",
"field":"AnchoredPosition.y","values":[[0,{},0,0],[0.3,{},0,0]]}}],"events":[{{"time":{},"function":"FlushChanges"}}]}})";
    art.AddSettings(
        {"HudFromAbove"}, "AnimatorController",
        fmt::format(
            R"({{"machine":{{"parameters":[{{"name":"Visible","kind":"Bool","default":1}}],"layers":[{{"name":"Base","states":[
{{"name":"Shown","clip":"Show","transitions":[{{"to":"Hidden","conditions":[{{"parameter":"Visible","test":"IsNotSet"}}]}}]}},
{{"name":"Hidden","clip":"Hide","transitions":[{{"to":"Shown","conditions":[{{"parameter":"Visible"}}]}}]}}]}}]}},"clips":[{},{}]}})",
            fmt::format(clip, "Show", 260, 0, 0), fmt::format(clip, "Hide", 0, 260, 0.3f)));
    // For a button that has nothing to do, or wants to be seen.
    art.AddSettings({"HudRefusal"}, "AnimatorController",
                    R"({"machine":{"parameters":[{"name":"Alert","kind":"Trigger"}],"layers":[{"name":"Base","states":[
{"name":"Idle","transitions":[{"to":"Alert","conditions":[{"parameter":"Alert"}]}]},
{"name":"Alert","clip":"Shake","transitions":[{"to":"Idle","exitTime":1}]}]}]},
"clips":[{"name":"Shake","length":0.4,"curves":[{"path":"Glyph","component":"RectTransform","field":"AnchoredPosition.x",
"values":[[0,0,0,0],[0.08,9,0,0],[0.16,-8,0,0],[0.24,5,0,0],[0.32,-3,0,0],[0.4,0,0,0]]}]}]})");
}

}
