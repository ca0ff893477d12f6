/*
 * Checks the tools meant for developers: objects shown by role, a line with the player's id, a
 * mover along points, a preview on a globe and a popup that shifts the clock. Make builds a
 * component from JSON, in which a field refers to a scene object by its key in the objects map, so
 * that map has to be filled before Make is called. The fixture binds the player's id and the user
 * lists; tests change them afterwards and make a new component to see the effect.
 */
#include "Base/Time/Clock.h"
#include "Base/Time/ClockDebugPrefs.h"
#include "Data/Tables/Settings/SocialSettings.h"
#include "Engine/Interface/Toggle.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Rendering/Shader.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "Framework/System/Developer/DeveloperBehaviours.h"
#include "Framework/System/Developer/Move.h"
#include "Framework/System/Developer/SphericalTestBehaviour.h"
#include "Framework/System/Developer/TimeMachine.h"
#include "Framework/System/Tests/SystemTest.h"

namespace Nimb::Framework {

class Developer : public SystemTest {
protected:
    Developer() {
        container.BindSingle(mid).WithId("PlayerMid");
        container.BindSingle(users);
    }
    Mid mid{"player"};
    UserListSettings users;
};

TEST_F(Developer, SeesMoreThanOthers) {
    users.User = {mid};
    // Being on the User list isn't enough, the Developer list decides. A second component is made
    // for the second check, as the first may have decided already.
    EXPECT_FALSE(Make<ShowOnlyIfDeveloper>().Owner().IsActiveSelf());
    users.Developer = {mid};
    EXPECT_TRUE(Make<ShowOnlyIfDeveloper>().Owner().IsActiveSelf());

    SceneObject& text = SceneObject::Create<UIText>("text").Owner();
    // The text serves as a pattern and stays hidden itself. The line gets a child of its own named
    // "Mid", and with an empty id it gets none.
    text.SetActive(false);
    objects["text"] = &text;
    const auto& line = Make<DebugLineMid>(R"({"_itemText":"text"})");
    Frames(1);
    ASSERT_EQ(1, line.GetTransform().ChildCount());
    EXPECT_EQ("Mid", line.GetTransform().GetChild(0).Name());
    EXPECT_EQ("player", line.GetComponentInChildren<UIText>()->Text);
    mid = Mid("");
    const auto& empty = Make<DebugLineMid>(R"({"_itemText":"text"})");
    Frames(1);
    EXPECT_EQ(0, empty.GetTransform().ChildCount());
}

TEST_F(Developer, MovesThingsFromPointToPoint) {
    Transform& moved =
        Make<Move>(R"({"points":[[0,0,0],[4,0,0],[4,0,4]],"orients":[[0,0,0],[0,90,0],[0,0,0]],"accuracy":0.01})")
            .GetTransform();
    Frames(2);
    // Two frames at 0.04 each make 0.08 along the first side.
    EXPECT_NEAR(0.04f * 2, moved.Position().x, 0.001f);
    const auto goTo = [&](Vector3 point) {
        // Gives up after 600 frames, so a mover that has got stuck fails the test instead of
        // hanging it. At 0.04 a frame that is a way of 24, far more than the longest side of about
        // 5.7.
        for (int i = 0; i < 600 && (moved.Position() - point).Length() > 0.1f; ++i) Frames(1);
        return (moved.Position() - point).Length() <= 0.1f;
    };
    EXPECT_TRUE(goTo({4, 0, 0}));
    EXPECT_NEAR(90, moved.Rotation().EulerAngles().y, 3);
    EXPECT_TRUE(goTo({4, 0, 4}));
    // From the last point the way leads back to the first.
    EXPECT_TRUE(goTo({0, 0, 0}));
    Frames(100);
    EXPECT_TRUE(goTo({0, 0, 0}));
}

TEST_F(Developer, SeesWhereThingsStandOnTheGlobe) {
    ShaderValues& globals = Shader::Globals();
    // With both matrices as identity the camera has no part in the result, which leaves just the
    // bend over a radius of 10.
    globals.SetMatrix(ShaderPropertyIds::CameraTargetMatrix, Matrix4x4::Identity);
    globals.SetMatrix(ShaderPropertyIds::CameraTargetInverseMatrix, Matrix4x4::Identity);
    globals.SetFloat(ShaderPropertyIds::SphericalRadius, 10);
    Transform& root = SceneObject::Create("root").GetTransform();
    // The x position is taken as a length along the globe: 10 * Pi / 2 is a quarter of the way
    // round. That puts the point at x = 10 * sin(90°) = 10 and y = 10 * cos(90°) - 10 = -10.
    root.SetPosition({10 * Pi / 2, 0, 0});
    objects["root"] = &root;
    const Transform& shown = Make<SphericalTestBehaviour>(R"({"Root":"root"})").GetTransform();
    Frames(1);
    EXPECT_NEAR(10, shown.Position().x, 0.001f);
    EXPECT_NEAR(-10, shown.Position().y, 0.001f);
}

TEST_F(Developer, TravelsInTime) {
    FixedClock clock(ToUtcTime(DateTime({2007, 1, 31, 13, 30}, DateTimeKind::Utc)));
    IClockAdjustable adjustable{.AdjustOffsetMs = -5};
    container.BindSingle<IClock>(clock);
    container.BindSingle(adjustable);
    std::string fields;
    // Each text object has the same name as the field it fills, so one loop can make both the
    // objects and the JSON.
    for (const std::string name : {"YearText", "MonthText", "DayText", "HourText", "MinText", "SecText", "AMPM",
                                   "TimeZoneText", "AdjustOffset", "DebugOffset"}) {
        objects[name] = &SceneObject::Create<UIText>(name);
        fields += '"' + name + "\":\"" + name + "\",";
    }
    objects["hand"] = &SceneObject::Create("hand").GetTransform();
    objects["off"] = &SceneObject::Create<Toggle>("off");
    const auto& popup = Make<UITimeMachinePopup>(
        "{" + fields + R"("HourHand":"hand","LocalToggle":"off","RealToggle":"off","TimeControlGroup":[]})");
    Frames(1);
    const auto date = [&] { return popup.YearText->Text + popup.MonthText->Text + popup.DayText->Text; };
    EXPECT_EQ("070131", date());
    EXPECT_EQ("13 PM UTC -5", popup.HourText->Text + " " + popup.AMPM->Text + " " + popup.TimeZoneText->Text + " " +
                                  popup.AdjustOffset->Text);
    // At 13:30 the hour hand has gone 1.5 hours of 30 degrees each, and clockwise is negative. The
    // remainder turns an angle given as 315 into -45.
    EXPECT_NEAR(-45, std::remainder(popup.HourHand->LocalEulerAngles().z, 360.0f), 0.01f);

    auto& month = Make<UITimeMachineControl>(R"({"Month":1})");
    month.MinusOffset();
    // Back and forth are equally long here. One month after 31 January is cut to 28 February,
    // which is 28 days, and the step back has the same 28 days rather than the 31 to the end of
    // December.
    EXPECT_EQ(-28 * DateTime::MillisecondsPerDay, ClockDebugPrefs::Instance().OffsetMs());
    // The offset lives in a shared instance, so without this the step forward would start from 28
    // days ago and end at today.
    ClockDebugPrefs::Instance().SetOffsetMs(0);
    month.PlusOffset();
    Frames(1);
    EXPECT_EQ("070228", date());
}

}
