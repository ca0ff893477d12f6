/*
 * Plays the camera's part for the controller: the fixture binds itself as the postprocess, keeps
 * the pass it is given and runs it by hand through UpdateFrom. The controller sits on a slider 100
 * high and has a MaxHeight of 50, on which the expected numbers rest.
 */
#include "Framework/Looks/Tests/LooksTest.h"
#include "Framework/Widgets/Cameras/CameraAltitudeController.h"

namespace Nimb::Framework {

struct CameraAltitude : LooksTest, Object, IGameModeCameraPostprocess {
    CameraAltitude() {
        controller.MaxHeight = 50;
        Frames(1);
    }
    IGameModeCameraPostprocess& Bound() {
        container.BindSingle<IGameModeCameraPostprocess>(*this);
        return *this;
    }
    void InsertAdditionalPass(ICameraPass2& added) override { pass = &added; }
    void RemoveAdditionalPass(ICameraPass2&) override { pass = nullptr; }
    float UpdateFrom(float height) {
        CameraState state;
        state.ElbowHeight = height;
        pass->Apply(state, 0.1f);
        return state.ElbowHeight;
    }

    ICameraPass2* pass = nullptr;
    // Members are built in the order they are declared. The binding and the slider must be there
    // before the controller, which is injected with the one and finds the other by name.
    IGameModeCameraPostprocess& bound = Bound();
    Slider& slider = Add<Slider>("slider", {20, 100});
    CameraAltitudeController& controller = Make<CameraAltitudeController>(R"({"_slider": "slider"})", &slider.Owner());
};

TEST_F(CameraAltitude, TheSliderFollowsTheCameraUntilItIsDragged) {
    EXPECT_EQ(20, UpdateFrom(20));
    EXPECT_FLOAT_EQ(0.4f, slider.Value());
    PointerEventData data;
    data.Delta = {0, 25};
    controller.OnPointerDown(data);
    controller.OnDrag(data);
    EXPECT_TRUE(controller.IsControlling());
    // The drag adds 25 / 100 to 0.4, and 0.65 of 50 is 32.5, whatever height the camera came with.
    EXPECT_FLOAT_EQ(32.5f, UpdateFrom(20));
    // The drag was used up by the update before, so the camera's own height passes and the ratio
    // becomes 0.2.
    EXPECT_FLOAT_EQ(10, UpdateFrom(10));
    data.Delta = {0, 1000};
    controller.OnDrag(data);
    // A drag of ten slider heights is clamped at the upper end, and the one after it at the lower
    // end.
    EXPECT_EQ(1, controller.AltitudeRatio());
    data.Delta = {0, -2000};
    controller.OnDrag(data);
    EXPECT_EQ(0, controller.AltitudeRatio());
    controller.OnPointerUp(data);
    EXPECT_FALSE(controller.IsControlling());
    DestroyImmediate(&controller);
    EXPECT_FALSE(pass);
}

TEST_F(CameraAltitude, ItGoesAndComesBack) {
    // Sets the height to which the camera has to return at the end.
    UpdateFrom(10);
    std::string steps;
    const Task<> way =
        controller.StartGoAndComeBackAsync(40, 0.3f, 0.2f, [&] { steps += "before "; }, [&] { steps += "after"; }, {});
    Frames(5);
    EXPECT_EQ("before ", steps);
    EXPECT_FLOAT_EQ(40, UpdateFrom(0));
    Frames(8);
    EXPECT_EQ("before after", steps);
    EXPECT_TRUE(way.IsCompleted());
    EXPECT_FALSE(controller.IsControlling());
    EXPECT_FLOAT_EQ(10, UpdateFrom(0));

    CancellationSource source;
    const Task<> cancelled = controller.StartGoAndComeBackAsync(40, 0.3f, 0, nullptr, nullptr, source.Token());
    source.Cancel();
    Frames(1);
    EXPECT_EQ(TaskStatus::Cancelled, cancelled.Status());
    // The cancelled wait leaves the coroutine before the line that gives up control.
    EXPECT_TRUE(controller.IsControlling());
}

}
