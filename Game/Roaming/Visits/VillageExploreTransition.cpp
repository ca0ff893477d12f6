/*
 * Runs a cutscene in two halves, split by two tasks in a shared PhaseModel: LoadNext ends the
 * first half and Close the second. Create binds that model for the new object, PlayUntilTransition
 * plays until LoadNext completes and then pauses, and ResumeFromTransition plays on and hands back
 * Close, whose completion destroys the object. Call them in that order.
 */
#include "Game/Roaming/Visits/VillageExploreTransition.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "World/Cutscenes/Tracks/CameraArmTrack.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<VillageExploreTransition> registeredVillageExploreTransition;
}

VillageExploreTransition& VillageExploreTransition::Create(Container& services, const SceneObject& original,
                                                           Transform& parent, std::shared_ptr<VirtualCamera> camera) {
    const auto phases = std::make_shared<PhaseModel>();
    Container own(&services);
    own.BindSingle(*phases);
    if (camera) own.BindSingle(*camera);
    auto& made = *Templates::Instantiate(original, &parent, own).GetComponent<VillageExploreTransition>();
    // The parts of the cutscene only borrow them.
    made._phases = phases;
    made._camera = std::move(camera);
    phases->Close.GetTask().ContinueWith([object = Handle(made.Owner())](const Task<>&) { Destroy(object.Get()); });
    return made;
}

void VillageExploreTransition::OnAwake() {
    _director = GetComponent<Director>();
    // One that ends early, or goes with its scene, must not keep the player waiting.
    _stopped = _director->OnStopped.Subscribe([this](Director&) { End(); });
}

void VillageExploreTransition::End() {
    // The local copy keeps the model alive, since completing Close can destroy this component
    // through the continuation set in Create.
    const auto phases = _phases;
    phases->LoadNext.TrySetResult();
    phases->Close.TrySetResult();
}

Task<> VillageExploreTransition::PlayUntilTransition() {
    _director->Play();
    // A director that is not playing after Play gets both tasks completed here, so the wait below
    // cannot hang.
    if (!_director->IsPlaying()) End();
    co_await _phases->LoadNext.GetTask();
    if (_director) _director->Pause();
}

Task<> VillageExploreTransition::ResumeFromTransition() {
    auto* arm = GetComponent<CameraArmControlBehaviour>();
    if (arm && _camera) arm->OriginalCameraState = _camera->State;
    _director->Resume();
    return _phases->Close.GetTask();
}

}
