#include <fmt/format.h>

#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/WalkParts.h"

// The player walks through a village.
namespace Nimb::Content {

using namespace WalkParts;

namespace {

constexpr float edge = 32;

ScreenPart DismissGuideButton() {
    ScreenPart dismiss("Dismiss");
    dismiss.At({0.5f, 1}, {0, -edge}, {104, 104})
        .With("UIImage", Plate(paper, 52, shadow))
        .With("UITrackingGuideDismissActionBehaviour", "{}")
        .Add(Glyph("Close", calm, 48));
    return std::move(CallsOnClick(dismiss, "@:UITrackingGuideDismissActionBehaviour", "Execute"));
}

// Leads to whatever is farther away than that. The sign stays this far from the left edge and the lower one.
ScreenPart TrackingGuide(float metres, float left = 160, float bottom = 160) {
    ScreenPart sign("Sign");
    sign.At({0.5f, 0.5f}, {}, {110, 110})
        .Add(ScreenPart("Arrow")
                 .At({0.5f, 0.5f}, {}, {170, 110})
                 .Add(ScreenPart("Tip")
                          .At({1, 0.5f}, {}, {80, 80})
                          .Turned(-90)
                          .With("UIImage", Picture("Glyph_Navigation", orange))))
        .Add(ScreenPart("Plate").Fill().With("UIImage",
                                             Plate(paper, 55, fmt::format(R"({},"RaycastTarget":false)", shadow))))
        .Add(ScreenPart("Icon")
                 .Fill({34, 34}, {0, 8})
                 .With("UIImage", fmt::format(R"({{"Color":"{}","RaycastTarget":false}})", orange)))
        .Add(ScreenPart("Distance")
                 .At({0.5f, 0}, {0, 6}, {90, 32})
                 .With("UIText", FittingWords(text, 24, "MiddleCenter")));
    return ScreenPart("")
        .Fill()
        .With("UITrackingGuidePresenter",
              fmt::format(R"({{"_guide":"Sign","_guideArrow":"Sign/Arrow","_visibleArea":"Area",
"_iconImage":"Sign/Icon","_distanceText":"Sign/Distance","_guideTargetEffect":"GuideTargetEffect",
"_minWorldDistance":{}}})",
                          metres))
        .Add(ScreenPart("Area").Fill({160 + left, 160 + bottom}, {(left - 160) / 2, (bottom - 160) / 2}))
        .Add(std::move(sign));
}

// Stays until the player has done what it says.
ScreenPart MovementGuide(const char* name, std::string_view component, Vector2 end, Vector2 position) {
    return ScreenPart(name)
        .At(end, position, {620, 120})
        .Hidden()
        .With("UIImage", Plate(paper, 60, fmt::format(R"({},"RaycastTarget":false)", shadow)))
        .With(component, "{}")
        .Add(ScreenPart("Sign").At({0, 0.5f}, {22, 0}, {80, 80}).Add(Glyph("Finger", orange, 16)))
        .Add(ScreenPart("Words")
                 .At({0, 0.5f}, {116, 0}, {470, 80})
                 .With("UIText", FittingWords(text, 36, "MiddleLeft"))
                 .With("LocalizedText", Translated(name)));
}

// Somebody leads the player through it.
ScreenPart FirstEntryActivity() {
    ScreenPart activity = NPCVillageActivity(
        People::InNobodysWay,
        {.Panel = "UIFirstEntryPanel", .TrackingGuide = "UIFirstEntryTrackingGuide", .Pointer = "TouchGuide_Hint"});
    return activity
        .With("FirstEntryModeController", R"({"_pipoControlPanel":"UIFirstEntryPanel/Content",
"_uiCameraDragGuidePresenter":"LookAround","_joyStickGuidePresenter":"WalkAround",
"_signs":["Safe","UIFirstEntryPanel/Pointer","UIFirstEntryPanel/Corner",
"UIFirstEntryPanel/UIFirstEntryPanelCorner"],
"_interactionButtonTouchGuide":"UIFirstEntryPanel/Pointer/TouchGuide_Hint","_trackingIcon":"Glyph_Pipo",
"_wayText":"Safe/Way/Words"})")
        .Add(MovementGuide("LookAround", "UICameraDragGuidePresenter", {0.5f, 0}, {0, 140}))
        // Above the stick, since the sign of whom the player follows often waits at the lower edge.
        .Add(MovementGuide("WalkAround", "UIJoyStickGuidePresenter", {}, {76, 430}))
        // Below the player, who looks ahead for those whom it names.
        .Add(ScreenPart("Safe")
                 .Fill()
                 .With("SafeArea", safeArea)
                 .Add(ScreenPart("Way")
                          .At({0.5f, 0}, {0, 24}, {760, 88})
                          .Hidden()
                          .With("UIImage", Plate(paper, 44, fmt::format(R"({},"RaycastTarget":false)", shadow)))
                          .Add(ScreenPart("Words").Fill({64, 20}).With("UIText",
                                                                       FittingWords(text, 36, "MiddleCenter")))));
}

void WriteMurmurs(ArtFolder& art) {
    for (const auto& [name, sound] : {std::pair{"WoodsMurmur", "birds"}, {"StationMurmur", "station"}}) {
        art.AddTemplate({name}, fmt::format(R"({{"components":{{"AmbientSoundPlayBehaviour":{{
"_event":"event:/se/world/{}"}}}}}})",
                                            sound));
    }
}

// Around the Pipo whose player likes the village.
void WriteLikes(ArtFolder& art) {
    constexpr std::string_view colors[] = {"#FF8A9AFF", "#FFD0D6FF"};
    const std::string burst =
        DescribeBurst(colors, 8, R"("startSpeed":{"min":3,"max":5},"startLifetime":{"min":0.8,"max":1.3},
"startSize":{"min":0.5,"max":0.9},"shapeAngle":75,"gravity":0.3)",
                      2.8f);
    art.AddTemplate({"LikedVillageEffect"},
                    R"({"components":{"SelfDestroy":{"_destroyDelay":1.5}},)" + burst.substr(1));
}

const RegisterScreens walk([](ScreenFolder& screens) {
    WriteMurmurs(screens.Art);
    WriteLikes(screens.Art);
    screens.Art.AddSettings({"PipoControlWorldSettings"}, "PipoControlWorldSettings", "{}");
    screens.Add("UITrackingGuide", TrackingGuide(15).Add(DismissGuideButton()));
    // The game decides where it leads, and its clock stands above. "Hit" stands below. In an area that ended above the
    // player himself, the sign could not stand beside him.
    screens.Add("UIMultiPlayTrackingGuide", TrackingGuide(15, 160, 290));
    // Whoever does not know the village yet needs it until he is there.
    // Beside the words above the stick, and above those that name him.
    screens.Add("UIFirstEntryTrackingGuide", TrackingGuide(6, 780, 240));
    const Walk walk{.PlayEvents = {"EnterPipoControlMode", "Event_PipoControlMode_ClientCheckOnly"}};
    screens.Add("PipoControlMyVillageActivity", WalkActivity(walk));
    screens.Add("PipoControlSomeoneVillageActivity", WalkActivity(walk));
    screens.Add("NPCVillageActivity", NPCVillageActivity(People::Solid, {}));
    screens.Add("FirstEntryActivity", FirstEntryActivity());
});

}

}
