/*
 * Checks how elapsed time becomes a progress through the day, how height and progress become a mix
 * of four phases, and how that mix reaches the sun, the shader globals and single materials. The
 * fixture reads a curve and a light from JSON and sets up a DayNightSystem that follows the global
 * time. Some tests call the calculations directly, others run a frame or push a fixed time and
 * then look at the scene.
 */
#include "Base/Time/Clock.h"
#include "Base/Types/DebugLogger.h"
#include "Base/Types/TimeValues.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Renderer.h"
#include "Framework/System/Tests/SystemTest.h"
#include "World/DayNight/Light/CustomLightApplier.h"
#include "World/DayNight/Light/MaterialApplier.h"
#include "World/DayNight/Light/SceneAppliers.h"
#include "World/DayNight/Time/GlobalDayNightTimeUpdater.h"

namespace Nimb::Game {

// A sun whose light tells the time of day: red by day, green at dusk, blue at night, white at dawn.
class DayNight : public SystemTest {
protected:
    // The curve must be in objects before the light is read, because the light refers to it by
    // name. The bindings must be in the container before Inject runs. The curve stands at 1 for
    // progress 0, at 0 for 0.4, at -1 for 0.6 and at 0 again for 0.8.
    DayNight() {
        Read(curve, R"({"_dayNightCurve": [[0, 1, 0, 0], [0.4, 0, 0, 0], [0.6, -1, 0, 0], [0.8, 0, 0, 0]]})");
        objects["curve"] = &curve;
        Read(light, R"({"_throttlingAngle": 1.5, "_dayNightCurveProvider": "curve", "_dayNightColor": {
            "DayLight": "#FF0000", "DuskLight": "#00FF00", "NightLight": "#0000FF", "DawnLight": "#FFFFFF",
            "NightSaturation": 0.5, "DaySunAltitude": 66.7}})");
        container.BindSingle(phases);
        container.BindSingle(overrides);
        system.Setup(time, light);
        Engine::Inject(system.Owner(), container);
        system.ModelAppliers = {*system.GetComponent<DayNightModelSceneApplier>(),
                                *system.GetComponent<DayNightPhaseUpdater>()};
    }
    template <class T>
    void Read(T& value, const std::string& text) {
        JsonReader::Read(text, [&](JsonReader& reader) {
            // An unknown name makes at throw, so a misspelt reference fails the test at once.
            reader.FindObject = [this](std::string_view name, const auto&) { return objects.at(std::string(name)); };
            JsonForm<T>::Read(reader, value);
        });
    }
    static bool IsNear(Vector4 a, Vector4 b) {
        const Vector4 apart = a - b;
        return std::max({std::abs(apart.x), std::abs(apart.y), std::abs(apart.z), std::abs(apart.w)}) < 0.0001f;
    }
    DayNightModel& At(float progress) { return light.Get(progress); }

    DayNightCurveProvider curve;
    DayNightModelDynamicProvider light;
    GlobalDayNightTime time;
    DayNightPhaseProvider phases;
    DayNightOverrideProperties overrides;
    // Made before the constructor's body runs. The sun below is looked up on it, so these two
    // members must keep their order.
    DayNightSystem& system = *SceneObject::Create("sun", nullptr,
                                                  {&ComponentClass::Of<Light>(), &ComponentClass::Of<DayNightSystem>(),
                                                   &ComponentClass::Of<DayNightModelSceneApplier>(),
                                                   &ComponentClass::Of<DayNightPhaseUpdater>()})
                                  .GetComponent<DayNightSystem>();
    const Light& sun = *system.GetComponent<Light>();
};

TEST_F(DayNight, PhasesMixAndSumUpToOne) {
    const struct {
        float Height, Progress;
        Vector4 Expected;
        DayNightPhase Phase;
    } cases[]{
        {1, 0, {1, 0, 0, 0}, DayNightPhase::Day},
        {0, 0.5f, {0, 1, 0, 0}, DayNightPhase::Dusk},
        {-1, 0.6f, {0, 0, 1, 0}, DayNightPhase::Night},
        {0, 0.51f, {0, 0, 0, 1}, DayNightPhase::Dawn},
        {0.5f, 0.4f, {0.5f, 0.5f, 0, 0}, DayNightPhase::Dusk},
        {-0.5f, 0.7f, {0, 0, 0.5f, 0.5f}, DayNightPhase::Dawn},
    };
    for (const auto& expected : cases) {
        const Vector4 phase = DayNightPhaseCalculator::CalculatePhaseDemux(expected.Height, expected.Progress);
        EXPECT_TRUE(IsNear(expected.Expected, phase)) << expected.Height;
        EXPECT_EQ(expected.Phase, DayNightPhaseVector{expected.Expected}.GetPhase());
    }
}

// A day lasts 600'000 ms, so 150'000 gives 0.25 and a full day starts over at 0. The remainder
// keeps its sign, so a millisecond before the start gives a tiny negative progress, not one close
// to 1.
TEST_F(DayNight, DaysPassByTheClock) {
    for (const auto& [milliseconds, progress] :
         std::map<int, float>{{0, 0}, {600'000, 0}, {150'000, 0.25f}, {599'999, 0.9999983f}, {-1, -1 / 600'000.0f}}) {
        time.UpdateToTime(Milliseconds(milliseconds));
        EXPECT_FLOAT_EQ(progress, time.Progress());
    }
}

// The first Tick finds no stored start and saves 1'000'000. The later updater shares only the
// preferences, so its 0.25 comes from that saved start: 150'000 of 600'000.
TEST_F(DayNight, TheFirstDayBeginsWithTheAccount) {
    PreferenceCollection preferences(Mid("7"));
    FixedClock clock(UtcTime(1'000'000));
    GlobalDayNightTimeUpdater updater(time, clock, {}, {&preferences});
    updater.Tick();
    EXPECT_EQ(0, time.Progress());
    clock.Time = UtcTime(1'150'000);
    // Also after the game was closed meanwhile.
    GlobalDayNightTimeUpdater later(time, clock, {}, {&preferences});
    later.Tick();
    EXPECT_EQ(0.25f, time.Progress());
    // From here 300'000 ms have passed, half a day, while the account's own start stays as it was.
    later.SetOverrideDayNightStartTime(UtcTime(850'000));
    later.Tick();
    EXPECT_EQ(0.5f, time.Progress());
    EXPECT_EQ(UtcTime(1'000'000), later.DayNightStartTime());
}

TEST_F(DayNight, NightsComeAlthoughTheClockWasAheadOnTheFirstDay) {
    PreferenceCollection preferences(Mid("8"));
    // A start in the future gives way to the present at the first Tick. With 1'000'000 in its
    // place, the second updater counts 150'000 ms.
    preferences.DayNightStartTime.Set(UtcTime(9'000'000));
    FixedClock clock(UtcTime(1'000'000));
    GlobalDayNightTimeUpdater(time, clock, {}, {&preferences}).Tick();
    clock.Time = UtcTime(1'150'000);
    GlobalDayNightTimeUpdater(time, clock, {}, {&preferences}).Tick();
    EXPECT_EQ(0.25f, time.Progress()) << "That day has passed since, also while nobody played.";
}

TEST_F(DayNight, TheSunMovesInSteps) {
    // The altitude of 66.7 is cut down to whole throttling steps: 44 times 1.5 is 66. Likewise 246
    // is 164 steps.
    EXPECT_FLOAT_EQ(66, At(0).EulerAngles.x);
    EXPECT_FLOAT_EQ(246, At(0).EulerAngles.y);
    const DayNightModel standard;
    EXPECT_LT((standard.LightDirection() - Vector3(-0.3536f, 0.7071f, -0.6124f)).Length(), 0.001f);
}

TEST_F(DayNight, TheSceneFollowsTheTime) {
    std::string heard;
    const Subscription first = phases.OnFirstPhase.Subscribe([&](DayNightPhase phase) { heard += LogText(phase); });
    const Subscription change = phases.OnChangePhase.Subscribe(
        [&](DayNightPhase from, DayNightPhase to) { heard += " " + LogText(from) + ">" + LogText(to); });
    overrides.SetMaxShadow(0.5f);
    Frames(1);
    EXPECT_EQ("FF0000FF", sun.Color.ToHexRgba());
    EXPECT_EQ(std::tuple(LightShadows::Hard, 0.5f), std::tuple(sun.Shadows, sun.ShadowStrength));
    // At 0.6 the curve is at its lowest, so the mix is pure night and the colour is exactly
    // NightLight.
    FixedDayNightTime night(0.6f);
    system.TimeProvider().Push(night);
    // At once.
    EXPECT_EQ("0000FFFF", sun.Color.ToHexRgba());
    EXPECT_EQ(LightShadows::None, sun.Shadows);
    EXPECT_EQ(0.5f, Shader::Globals().GetFloat("_GlobalGrayscale"));
    EXPECT_TRUE(Shader::GlobalKeywords().IsEnabled("NIMB_STREET_LIGHT"));
    system.TimeProvider().Remove(night);
    EXPECT_FALSE(Shader::GlobalKeywords().IsEnabled("NIMB_STREET_LIGHT"));
    EXPECT_EQ("Day Day>Night Night>Day", heard);
}

TEST_F(DayNight, ThingsWithAMaterialOfTheirOwnAreLitApart) {
    Material shared("Nimb/NimbPalette");
    SceneObject& object = SceneObject::Create("shown");
    std::vector<MeshRenderer*> renderers;
    for (int i = 0; i < 2; ++i) {
        renderers.push_back(&SceneObject::Create<MeshRenderer>("part", &object.GetTransform()));
        renderers.back()->SetSharedMaterial(&shared);
    }
    auto& applier = SceneObject::Create<DayNightModelMaterialApplier>("applier");
    applier.RegisterSceneObject(object);
    // A Handle, so that the test can see the copy die once the object is unregistered. Both parts
    // had the same material, so they get the same copy.
    const Handle<Material> copy = renderers[0]->SharedMaterial();
    EXPECT_EQ(copy, renderers[1]->SharedMaterial());
    applier.Apply(At(0));
    EXPECT_EQ("FF0000FF", copy->GetColor("_NimbLightColor").ToHexRgba());
    EXPECT_FALSE(shared.Has("_NimbLightColor"));
    applier.UnregisterSceneObject(object);
    EXPECT_EQ(&shared, renderers[1]->SharedMaterial());
    EXPECT_FALSE(copy);
}

}
