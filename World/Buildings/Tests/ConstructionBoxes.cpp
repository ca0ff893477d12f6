/*
 * Checks at which times of its timeline a construction box stands still, goes on or starts again.
 * The timeline and the box are read from JSON as in the assets, and the tests then call the
 * animator and compare the time of the director after some frames.
 */
#include <gtest/gtest.h>

#include "Engine/Assets/TemplateReader.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Records/Json.h"
#include "Engine/Timelines/Director.h"
#include "Engine/Timelines/Timeline.h"
#include "World/Buildings/ConstructionBoxAnimator.h"

namespace Nimb::Game {

// As files describe it: the work from 0 s, the finished building from 4 s and its uncovering from 6 s on.
class ConstructionBoxes : public FrameTest {
protected:
    static std::shared_ptr<Timeline> ReadTimeline() {
        auto timeline = std::make_shared<Timeline>("Story");
        constexpr const char* labels = R"({"duration":8,"markerTrack":{"type":"SignalTrack","markers":[
            {"type":"LabelMarker","time":0,"label":{"type":"LabelMarkerAsset","name":"Start"}},
            {"type":"LabelMarker","time":4,"label":{"type":"LabelMarkerAsset","name":"Complete"}},
            {"type":"LabelMarker","time":6,"label":{"type":"LabelMarkerAsset","name":"Activate"}}]}})";
        JsonReader::Read(labels, [&](JsonReader& reader) { JsonForm<Timeline>::Read(reader, *timeline); });
        return timeline;
    }

    // Declared before the box, since reading the template asks for this timeline and members are
    // made in the order of their declaration.
    std::shared_ptr<Timeline> timeline = ReadTimeline();
    SceneObject& box = Templates::Instantiate(ReadTemplate(
        "Box", R"({"components":{"Director":{"Timeline":"Story"},"CutsceneReceiver":{},"ConstructionBoxAnimator":{
            "_startMarker":{"type":"LabelMarkerAsset","name":"Start"},
            "_completeMarker":{"type":"LabelMarkerAsset","name":"Complete"},
            "_activateMarker":{"type":"LabelMarkerAsset","name":"Activate"}}}})",
        [this](std::string_view, const WantedObject&) { return timeline.get(); }));
    Director& director = *box.GetComponent<Director>();
    ConstructionBoxAnimator& animator = *box.GetComponent<ConstructionBoxAnimator>();
};

TEST_F(ConstructionBoxes, StayFinishedUntilTheyAreTakenAway) {
    animator.PlayComplete();
    Frames(5);
    // It jumps to the label at 4 s, and five frames of 0.1 s bring it to 4.5 s.
    EXPECT_NEAR(4.5, director.Time(), 0.01);
    animator.OnCompleteClipEnd();
    Frames(5);
    // Five more frames would lead to 5 s, but the end of the clip has stopped the time.
    EXPECT_NEAR(4.5, director.Time(), 0.01);
    box.SetActive(false);
    box.SetActive(true);
    // Switching the box on again goes back to the label itself, not to the 4.5 s where it stood.
    EXPECT_EQ(4, director.Time());

    animator.PlayActivate();
    animator.OnCompleteClipEnd();
    Frames(5);
    // After PlayActivate the end of the clip no longer stops anything: 6 s and five frames make
    // 6.5 s.
    EXPECT_NEAR(6.5, director.Time(), 0.01);
    box.SetActive(false);
    box.SetActive(true);
    // A box that was already uncovering switches itself off when its object comes back.
    EXPECT_FALSE(box.IsActiveSelf());
}

}
