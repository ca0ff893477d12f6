#include "World/Cutscenes/CutsceneControls.h"

#include <algorithm>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "World/Cutscenes/CutsceneReceiver.h"

namespace Nimb::Game {

namespace {

bool BeginsWithOneOf(const std::string& name, const std::vector<std::string>& prefixes) {
    return std::ranges::any_of(prefixes, [&](const std::string& prefix) { return name.starts_with(prefix); });
}

}

void JumpOnClickBehaviour::OnClick() {
    CutsceneReceiver* receiver = _receiver ? _receiver.Get() : GetComponentInParent<CutsceneReceiver>();
    if (receiver) receiver->Jump(*_labelToJump);
}
void JumpOnClickBehaviour::Describe(ComponentRecord<JumpOnClickBehaviour>& record) {
    using Self = JumpOnClickBehaviour;
    record.Fields<&Self::_labelToJump, &Self::_receiver>();
    record.Operations<&Self::OnClick>();
}

void ResumeOnClickBehaviour::Describe(ComponentRecord<ResumeOnClickBehaviour>& record) {
    using Self = ResumeOnClickBehaviour;
    record.Fields<&Self::_director>();
    record.Operations<&Self::OnClick>();
}
void DirectorEvaluateOnEnableBehaviour::Describe(ComponentRecord<DirectorEvaluateOnEnableBehaviour>& record) {
    record.Fields<&DirectorEvaluateOnEnableBehaviour::_director>();
}

void TrackMuteBehaviour::ReplaceMutePrefix(std::vector<std::string> prefixes) {
    _mutePrefix = std::move(prefixes);
    ApplyMutePrefix();
}
void TrackMuteBehaviour::ApplyMutePrefix() const {
    for (const auto& track : _director->Timeline()->RootTracks) Apply(*track);
}
void TrackMuteBehaviour::Apply(Track& track) const {
    track.IsMuted = BeginsWithOneOf(track.Name, _mutePrefix);
    const auto* group = dynamic_cast<GroupTrack*>(&track);
    if (!group) return;
    for (const auto& child : group->Children) Apply(*child);
}
void TrackMuteBehaviour::Describe(ComponentRecord<TrackMuteBehaviour>& record) {
    record.Fields<&TrackMuteBehaviour::_director>();
}

void DirectorBindingContainer::Binding::Describe(Record<Binding>& record) {
    using Self = Binding;
    record.Field("trackName", &Self::TrackName);
    record.Field("object", &Self::Object);
}
void DirectorBindingContainer::Describe(ComponentRecord<DirectorBindingContainer>& record) {
    record.Field("bindings", &DirectorBindingContainer::Bindings);
}

DirectorBinder DirectorBinder::Build(Director& director) {
    static const std::vector<std::string> unnamed{"Activation Track", "Animation Track", "Control Track"};
    DirectorBinder binder(director);
    for (Track* track : director.Timeline()->OutputTracks()) {
        if (track->Name.empty() || BeginsWithOneOf(track->Name, unnamed)) continue;
        const bool isNew = binder._tracks.emplace(track->Name, track).second;
        if (!isNew) throw ArgumentException("Two tracks are called " + track->Name);
    }
    return binder;
}
DirectorBinder& DirectorBinder::Bind(const std::string& trackName, Object* object) {
    const auto track = _tracks.find(trackName);
    if (track == _tracks.end()) throw KeyNotFoundException("The timeline has no track " + trackName);
    _director.SetBinding(*track->second, object);
    return *this;
}
DirectorBinder& DirectorBinder::Bind(const DirectorBindingContainer& container) {
    for (const auto& [trackName, object] : container.Bindings) Bind(trackName, object.Get());
    return *this;
}

namespace {
const RegisterComponent<JumpOnClickBehaviour> registeredJumpOnClickBehaviour;
const RegisterComponent<ResumeOnClickBehaviour> registeredResumeOnClickBehaviour;
const RegisterComponent<DirectorEvaluateOnEnableBehaviour> registeredDirectorEvaluateOnEnableBehaviour;
const RegisterComponent<TrackMuteBehaviour> registeredTrackMuteBehaviour;
const RegisterComponent<DirectorBindingContainer> registeredDirectorBindingContainer;
}

}
