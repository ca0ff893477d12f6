#pragma once

#include <map>

#include "Engine/Objects/Component.h"
#include "Engine/Timelines/Director.h"
#include "Engine/Timelines/Timeline.h"
#include "World/Cutscenes/CutsceneMarkers.h"

// Ways to steer a cutscene from outside of its timeline.
namespace Nimb::Game {

// For buttons.
class JumpOnClickBehaviour : public Component {
public:
    void OnClick();
    static void Describe(ComponentRecord<JumpOnClickBehaviour>& record);

private:
    std::shared_ptr<LabelMarkerAsset> _labelToJump;
    // That of its own object or above it, unless another is set.
    Handle<CutsceneReceiver> _receiver;
};

class ResumeOnClickBehaviour : public Component {
public:
    void OnClick() { _director->Resume(); }
    static void Describe(ComponentRecord<ResumeOnClickBehaviour>& record);

private:
    Handle<Director> _director;
};

// Shows the first picture before anything plays.
class DirectorEvaluateOnEnableBehaviour : public Component {
public:
    void OnEnable() override { _director->Evaluate(); }
    static void Describe(ComponentRecord<DirectorEvaluateOnEnableBehaviour>& record);

private:
    Handle<Director> _director;
};

// Mutes the tracks whose names begin with one of the prefixes, and no others. For the next play, and for all directors
// of the timeline.
class TrackMuteBehaviour : public Component {
public:
    void ReplaceMutePrefix(std::vector<std::string> prefixes);
    void ApplyMutePrefix() const;
    static void Describe(ComponentRecord<TrackMuteBehaviour>& record);

private:
    void Apply(Track& track) const;

    Handle<Director> _director;
    std::vector<std::string> _mutePrefix;
};

// Objects that a scene brings for the tracks of a cutscene.
class DirectorBindingContainer : public Component {
public:
    struct Binding {
        std::string TrackName;
        Handle<Object> Object;
        static void Describe(Record<Binding>& record);
    };
    std::vector<Binding> Bindings;
    static void Describe(ComponentRecord<DirectorBindingContainer>& record);
};

// Binds objects to tracks by their names. Those that nobody has named are left out.
class DirectorBinder {
public:
    // Throws an ArgumentException for two tracks of one name.
    static DirectorBinder Build(Director& director);
    // These throw a KeyNotFoundException for a track that is not there.
    DirectorBinder& Bind(const std::string& trackName, Object* object);
    DirectorBinder& Bind(const DirectorBindingContainer& container);

private:
    explicit DirectorBinder(Director& director) : _director(director) {}

    Director& _director;
    std::map<std::string, Track*> _tracks;
};

}
