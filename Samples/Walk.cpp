/*
 * Builds a street with a block figure and lets a looping timeline of 12 seconds play on it. The
 * timeline moves the figure's parent and the camera, switches the greeting on and off, and sends
 * signals. A receiver turns each signal into an animator trigger of the same name, and the state
 * machine blends to the matching clip. Names tie all this together: signals, triggers and states
 * share theirs, and curves find limbs by the path of their objects.
 */
#include "Engine/Animation/Animator.h"
#include "Engine/Animation/AnimatorController.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Light.h"
#include "Engine/Timelines/ActivationTrack.h"
#include "Engine/Timelines/AnimationTrack.h"
#include "Engine/Timelines/Director.h"
#include "Engine/Timelines/Signals.h"
#include "Samples/Blocks.h"

// A figure that stands, walks and waves by the states of its animator. A timeline leads it to and fro, tells it by
// signals what to do, and moves the camera.
namespace Nimb::Samples {

namespace {

constexpr Color skin{1, 0.85f, 0.72f};
constexpr Color shirt{0.95f, 0.47f, 0.3f};
constexpr Color trousers{0.24f, 0.36f, 0.54f};
// The eyes use this colour too, as the greeting uses that of the shirt.
constexpr Color hair{0.35f, 0.23f, 0.17f};

struct Moment {
    float Time;
    float Value;
};

// Smooth from one moment to the next.
ClipCurve Move(std::string path, std::string field, std::vector<Moment> moments) {
    std::vector<CurveKey> keys;
    for (const auto& [time, value] : moments) keys.push_back({time, value});
    return {std::move(path), "Transform", std::move(field), Curve(std::move(keys))};
}

// One swing forth and back takes 0.8 seconds, the length of the "Walk" clip, and ends at the angle
// where it began, so the loop has no jump. Negative degrees start at the other side, which sets
// left against right and each arm against the leg on its side. The body rises at 0.2 and 0.6, when
// the legs pass each other.
ClipCurve Swing(std::string limb, float degrees) {
    return Move(std::move(limb), "LocalEulerAngles.x", {{0, -degrees}, {0.4f, degrees}, {0.8f, -degrees}});
}

std::shared_ptr<AnimationClip> MakeClip(std::string name, float length, std::vector<ClipCurve> curves) {
    return std::make_shared<AnimationClip>(std::move(name), length, std::move(curves));
}

// The clip names must match those in the states below, and the paths in the curves must match the
// objects that AddFigure creates, such as "Body/Left leg".
std::shared_ptr<AnimatorController> MakeController() {
    auto controller = std::make_shared<AnimatorController>("Figure");
    controller->Clips = {
        MakeClip("Stand", 2, {Move("Body", "LocalScale.y", {{0, 1}, {1, 1.03f}, {2, 1}})}),
        MakeClip("Walk", 0.8f,
                 {Swing("Body/Left leg", 35), Swing("Body/Right leg", -35), Swing("Body/Left arm", -30),
                  Swing("Body/Right arm", 30),
                  Move("Body", "LocalPosition.y", {{0, 0}, {0.2f, 0.08f}, {0.4f, 0}, {0.6f, 0.08f}, {0.8f, 0}})}),
        MakeClip("Wave", 1.2f,
                 {Move("Body/Right arm", "LocalEulerAngles.z",
                       {{0, 0}, {0.3f, 160}, {0.5f, 120}, {0.7f, 160}, {0.9f, 120}, {1.2f, 0}})})};

    // A transition that waits for a trigger and blends for 0.2 seconds. As these start from any
    // state, a signal works whatever the figure is doing.
    const auto on = [](std::string trigger, std::string state) {
        return AnimatorTransition{.To = std::move(state), .Conditions = {{std::move(trigger)}}, .Duration = 0.2f};
    };
    // "Wave" doesn't loop, and its transition to "Stand" has no condition, so the figure stops
    // waving without another signal.
    controller->Machine = std::make_shared<StateMachine>(StateMachine{
        .Parameters = {{"Walk", ParameterKind::Trigger},
                       {"Stand", ParameterKind::Trigger},
                       {"Wave", ParameterKind::Trigger}},
        .Layers = {{.States = {{.Name = "Stand", .Clip = "Stand", .Loops = true},
                               {.Name = "Walk", .Clip = "Walk", .Loops = true},
                               {.Name = "Wave", .Clip = "Wave", .Transitions = {{.To = "Stand"}}}},
                    .AnyStateTransitions = {on("Walk", "Walk"), on("Stand", "Stand"), on("Wave", "Wave")}}}});
    return controller;
}

// A limb hangs from its joint.
void AddLimb(Blocks& blocks, Transform& body, const std::string& name, Vector3 joint, Vector3 size, Color color) {
    Transform& limb = SceneObject::Create(name, &body).GetTransform();
    limb.SetLocalPosition(joint);
    // The block is set below the joint by its own height, so turning the limb swings it from its
    // upper end. A leg with its joint at 0.9 and a height of 0.9 reaches down to 0, the ground.
    blocks.Add("Block", &limb, {0, -size.y, 0}, size, color);
}

Animator& AddFigure(Blocks& blocks) {
    Animator& figure = SceneObject::Create<Animator>("Figure", &blocks.GetTransform());
    Transform& body = SceneObject::Create("Body", &figure.GetTransform()).GetTransform();
    blocks.Add("Shirt", &body, {0, 0.9f, 0}, {0.8f, 0.85f, 0.45f}, shirt);
    blocks.Add("Head", &body, {0, 1.8f, 0}, {0.85f, 0.75f, 0.75f}, skin);
    blocks.Add("Hair", &body, {0, 2.45f, -0.05f}, {0.95f, 0.3f, 0.85f}, hair);
    // Builds both sides from one set of numbers, mirrored by the sign of x. The names made here
    // are the ones the curves look for.
    for (const float side : {-1.0f, 1.0f}) {
        const std::string name = side < 0 ? "Left" : "Right";
        AddLimb(blocks, body, name + " leg", {0.21f * side, 0.9f, 0}, {0.34f, 0.9f, 0.36f}, trousers);
        AddLimb(blocks, body, name + " arm", {0.54f * side, 1.7f, 0}, {0.24f, 0.8f, 0.28f}, skin);
        blocks.Add("Eye", &body, {0.2f * side, 2.1f, 0.38f}, {0.1f, 0.18f, 0.05f}, hair);
    }
    figure.SetController(MakeController());
    return figure;
}

void AddReaction(SignalReceiver& receiver, Animator& figure, const std::string& signal) {
    // The reference points into the receiver's list, so it is used up before another reaction is
    // added, which could move the elements.
    EventList& reaction = receiver.Reactions.emplace_back(SignalReaction{signal, {}}).Reaction;
    reaction.Stored.push_back({figure, "SetTrigger", signal});
}

std::shared_ptr<Track> MakeMoves(std::string name, std::vector<ClipCurve> curves) {
    auto track = std::make_shared<AnimationTrack>(std::move(name));
    // Takes the name from the track because the parameter has been moved from. The clip is 12
    // seconds long, as is its place on the track, so it fills the whole timeline.
    const auto clip = MakeClip(track->Name, 12, std::move(curves));
    track->Clips = {{.Duration = 12, .Asset = std::make_shared<AnimationClipAsset>(clip)}};
    return track;
}

std::shared_ptr<Timeline> MakeTimeline() {
    auto timeline = std::make_shared<Timeline>("Walk");
    timeline->MarkerTrack = std::make_shared<SignalTrack>("Markers");
    for (const auto& [time, signal] : std::vector<std::pair<double, std::string>>{
             {0.2, "Walk"}, {4, "Stand"}, {4.4, "Wave"}, {6.2, "Walk"}, {10, "Stand"}, {10.4, "Wave"}}) {
        timeline->MarkerTrack->Markers.push_back(std::make_shared<SignalMarker>(signal));
        timeline->MarkerTrack->Markers.back()->Time = time;
    }
    auto greeting = std::make_shared<ActivationTrack>("Greeting");
    greeting->Clips = {{.Start = 4.4, .Duration = 1.4}, {.Start = 10.4, .Duration = 1.4}};
    // BuildWalk binds these tracks by index, so their order here must stay: the way, the camera,
    // the greeting. The empty paths move the bound object itself.
    timeline->RootTracks = {
        MakeMoves("Way", {Move("", "LocalPosition.x", {{0, -4}, {0.2f, -4}, {4, 4}, {6.2f, 4}, {10, -4}}),
                          Move("", "LocalEulerAngles.y",
                               {{0, 90},
                                {3.8f, 90},
                                {4.4f, 180},
                                {5.8f, 180},
                                {6.3f, 270},
                                {9.8f, 270},
                                {10.4f, 180},
                                {11.6f, 180},
                                {12, 90}})}),
        MakeMoves("Camera", {Move("", "LocalPosition.x", {{0, -6}, {4, 3}, {6, 3}, {10, -3}, {12, -6}}),
                             Move("", "LocalPosition.y", {{0, 4}, {4, 2.4f}, {6, 2.4f}, {8, 5}, {10, 2.4f}, {12, 4}}),
                             Move("", "LocalPosition.z", {{0, -10}, {4, -7}, {6, -7}, {8, -11}, {10, -7}, {12, -10}}),
                             Move("", "LocalEulerAngles.x", {{0, 14}, {4, 6}, {6, 6}, {8, 18}, {10, 6}, {12, 14}}),
                             Move("", "LocalEulerAngles.y", {{0, 18}, {4, 6}, {6, 6}, {10, -6}, {12, 18}})}),
        greeting};
    return timeline;
}

void BuildWalk(Scene&) {
    Blocks& blocks = SceneObject::Create<Blocks>("Street");
    blocks.Add("Grass", &blocks.GetTransform(), {0, -1, 0}, {60, 1, 40}, {0.62f, 0.84f, 0.48f});
    blocks.Add("Path", &blocks.GetTransform(), Vector3::Zero, {60, 0.03f, 2.2f}, {0.85f, 0.82f, 0.76f});
    // Seven trees from -12 to 12, four apart. They stand at a depth of 4, on the far side of the
    // path from the camera.
    for (int i = -3; i <= 3; ++i) {
        const float x = static_cast<float>(i) * 4;
        blocks.Add("Trunk", &blocks.GetTransform(), {x, 0, 4}, {0.4f, 1.2f, 0.4f}, {0.54f, 0.38f, 0.26f});
        blocks.Add("Leaves", &blocks.GetTransform(), {x, 1.1f, 4}, {1.8f, 1.7f, 1.8f}, {0.36f, 0.67f, 0.33f});
    }
    Animator& figure = AddFigure(blocks);
    // A child of the figure, so it moves along above the head while the timeline switches it.
    SceneObject& greeting = blocks.Add("Greeting", &figure.GetTransform(), {0, 3.1f, 0}, Vector3::One * 0.45f, shirt);
    // The timeline moves the way, and the animator what walks on it.
    Transform& way = SceneObject::Create("Way", &blocks.GetTransform()).GetTransform();
    figure.GetTransform().SetParent(&way);
    Camera& camera = SceneObject::Create<Camera>("Camera");
    camera.FieldOfView = 45;
    Light& sun = SceneObject::Create<Light>("Sun");
    sun.GetTransform().SetEulerAngles({48, 35, 0});
    sun.Shadows = LightShadows::Hard;

    Director& director = SceneObject::Create<Director>("Director");
    // The receiver sits on the same object as the director. All three signals of the timeline need
    // a reaction here, or the figure would slide along without changing its state.
    SignalReceiver& receiver = director.Owner().AddComponent<SignalReceiver>();
    for (const char* signal : {"Walk", "Stand", "Wave"}) AddReaction(receiver, figure, signal);
    director.SetTimeline(MakeTimeline());
    // The tracks exist once the timeline is set, so the bindings come after it.
    const std::vector<Track*> tracks = director.Timeline()->OutputTracks();
    director.SetBinding(*tracks[0], &way);
    director.SetBinding(*tracks[1], &camera);
    director.SetBinding(*tracks[2], &greeting);
    director.AtEnd = TimelineEnd::Loop;
    director.PlaysOnAwake = true;
}

const RegisterScene walk("animation", BuildWalk);

}

}
