/*
 * Writes the timelines by which celebrating screens appear, and draws the rays that shine behind
 * them. Helpers give pieces of text, curves for one object or markers for one moment, and
 * WriteEntrances joins these pieces into one timeline per screen. A Times value ties a screen's
 * pieces together: the same Finished moment starts the hint and places the closing markers. The
 * registration at the end hands WriteEntrances over.
 */
#include <fmt/format.h>

#include <cmath>

#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// How screens that celebrate appear, and what shines on them.
namespace Nimb::Content {

namespace {

// Comes out of nothing, a little too large at first.
std::string Pop(std::string_view path, double at) {
    // Each key starts with its time and value. The second key holds the scale at zero until the
    // start; without it the object would grow from time 0. With at = 0.5 the keys lie at 0, 0.5,
    // 0.7 and 0.82.
    const std::string keys = fmt::format("[0,0,0,0],[{},0,0,0],[{},1.14,0,0],[{},1,0,0]", at, at + 0.2, at + 0.32);
    return ScaleCurves(path, "RectTransform", "xy", keys);
}

std::string FadeIn(std::string_view path, double at) {
    return Curve(path, "CanvasGroup", "Alpha", fmt::format("[0,0,0,0],[{},0,0,0],[{},1,0,0]", at, at + 0.3));
}

std::string Call(double at, std::string_view operation) {
    return SignalMarker(at, "SignalAsset", fmt::format(R"("name":"{}")", operation));
}

// From the second time on a tap skips to the third, after which it leaves the screen.
struct Times {
    double Length, Skippable, Finished;
};
std::string States(const Times& times) {
    // The label stands 0.05 before the Finished state, so playing on from the label still passes
    // that signal. For Finished = 2.3 they lie at 2.3 and 2.35.
    return SignalMarker(times.Skippable, "StateSignalAsset", R"("state":"Skippable")") +
           LabelMarker(times.Finished, "Finished") +
           SignalMarker(times.Finished + 0.05, "StateSignalAsset", R"("state":"Finished")");
}

// Rays from the middle that fade towards the edge.
Image DrawRays() {
    constexpr int size = 512, rays = 14;
    Image image(size, size);
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            // Pixel centres are mapped to -1 to 1. With an even size none falls on zero, so the
            // angle is defined everywhere.
            const Vector2 way{(static_cast<float>(x) + 0.5f) * 2 / size - 1,
                              (static_cast<float>(y) + 0.5f) * 2 / size - 1};
            const float distance = way.Length();
            // The cosine gives 14 rays around the circle. Multiplying by the distance keeps their
            // edges equally sharp: along an arc the wave climbs by up to 14 * 14 = 196 per unit,
            // so an edge takes about 1.3 pixels near the middle and far out alike.
            const float wave = std::cos(std::atan2(way.y, way.x) * rays) * distance * 14;
            const float ray = std::clamp(wave + 0.5f, 0.0f, 1.0f);
            // Corners lie up to 1.41 from the middle. Without the clamp pow would get a negative
            // base there and give NaN.
            const float fade = std::pow(std::clamp(1 - distance, 0.0f, 1.0f), 1.3f);
            image.At(x, y) = Color32(Color{1, 1, 1, fade * (0.22f + 0.6f * ray)});
        }
    }
    return image;
}

void WriteEntrances(ScreenFolder& screens) {
    ArtFolder& art = screens.Art;
    art.AddSprite({"Celebration_Rays"}, DrawRays());
    AddTimeline(art, "CelebrationTile", "Tile", 0.32, Pop("Tile", 0));

    // The hint fades in from 2.3 to 2.6, which must fit within the length of 2.7.
    const Times reward{2.7, 0.6, 2.3};
    AddTimeline(art, "RewardEntrance", "Screen", reward.Length,
                Pop("Shine", 0) + Pop("Ribbon", 0.1) + FadeIn("Hint", reward.Finished),
                Call(0.4, "StartSpawnCells") + States(reward));
    // The clip outlasts the timeline of 2.7 seconds, so the object is still on at its end. The
    // closing comma lets several tracks be joined.
    const auto appears = [](std::string_view object) {
        return fmt::format(R"({{"type":"ActivationTrack","name":"{}","clips":[{{"start":0.25,"duration":9}}]}},)",
                           object);
    };
    AddTimeline(art, "BlueprintGradeUpEntrance", "Screen", reward.Length,
                Pop("Shine", 0) + Pop("Ribbon", 0.1) + Pop("Stars", 0.5) + FadeIn("Hint", reward.Finished),
                States(reward), appears("LowConfetti") + appears("TopFireworks"));
    AddTimeline(art, "BlockRewardEntrance", "Screen", reward.Length,
                Pop("Shine", 0) + Pop("Ribbon", 0.1) + FadeIn("Hint", reward.Finished),
                Call(0.4, "StartSpawnCells") + Call(0.8, "HandleStartRotation") + Call(1, "HandleStartGainEffect") +
                    States(reward));

    const Times levelUp{3.5, 1.4, 3.1};
    // The level turns like a coin: its width reaches zero at 0.9, just when HandleSetLevel is
    // called, so the number changes while it can't be seen.
    AddTimeline(art, "LevelUpEntrance", "Screen", levelUp.Length,
                Pop("Shine", 0) + Pop("Medal", 0.05) +
                    Curve("Medal/Level", "RectTransform", "LocalScale.x",
                          "[0,1,0,0],[0.7,1,0,0],[0.9,0,0,0],[1.1,1.25,0,0],[1.25,1,0,0]") +
                    Curve("Medal/Level", "RectTransform", "LocalScale.y",
                          "[0,1,0,0],[0.7,1,0,0],[0.9,1.2,0,0],[1.1,1.25,0,0],[1.25,1,0,0]") +
                    Pop("Ribbon", 1) + FadeIn("Hint", levelUp.Finished),
                Call(0.9, "HandleSetLevel") + Call(1.4, "StartSpawnCells") + States(levelUp));

    // Its middle comes again for each step that the village has made.
    constexpr double step = 0.8, nextStep = 2;
    const Times happier{2.9, step, 2.5};
    // The part that repeats runs from the label at 0.8 to the check at 2. It has to end before
    // Finished at 2.5.
    AddTimeline(art, "FountainUpgradeEntrance", "Screen", happier.Length,
                Pop("Shine", 0) + Pop("Building", 0.1) + Pop("Ribbon", 0.3) + Pop("Payment", step) +
                    FadeIn("Hint", happier.Finished),
                States(happier) + LabelMarker(step, "PlayBuff") + Call(step, "HandleOnPlayBuff") +
                    Call(nextStep, "HandleOnCheckNextBuff"));

    const Times built{1.9, 1, 1.5};
    AddTimeline(art, "BuildCompleteEntrance", "Screen", built.Length,
                Pop("Top/Ribbon", 0.1) + Pop("Rewards", 0.4) + FadeIn("Message/Hint", built.Finished),
                Call(1, "HandleStartGainEffect") + States(built));
    // This one starts at full size and swells once, so Pop, which starts from zero, doesn't fit.
    // The empty path means the root itself.
    AddTimeline(art, "SpecialBlockReward", "Rewards", 0.32,
                ScaleCurves("", "RectTransform", "xy", "[0,1,0,0],[0.14,1.14,0,0],[0.32,1,0,0]"));
}

const RegisterScreens entrances(&WriteEntrances);

}

}
