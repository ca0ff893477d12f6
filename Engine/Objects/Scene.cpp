/*
 * Holds scenes and the state around them: the registered builders, the active scene, a scene for
 * kept objects and the project container that is parent to both. A load unloads the old scene,
 * builds the new one by its registered function, starts it and then announces it. A scene injects
 * its objects before they become active, and on unloading ends its lifetime before its objects and
 * its container after them.
 */
#include "Engine/Objects/Scene.h"

#include <map>

#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Engine {

Scene::Scene(std::string name, Container* parent) : EngineObject(std::move(name)), _container(parent) {
    _container.SetLifetime(std::make_shared<Lifetime>(nullptr));
}

Scene::~Scene() { Unload(); }

std::vector<SceneObject*> Scene::RootObjects() const {
    std::vector<SceneObject*> objects;
    for (const Transform* root : _roots) objects.push_back(&root->Owner());
    return objects;
}

void Scene::Start() {
    // All roots are injected and the container started before any object is activated below, so
    // hooks find their services ready.
    for (SceneObject* root : RootObjects()) Inject(*root, _container);
    _container.Start();
    _isLive = true;
    // Reads the size anew each time, because activating an object may add further roots.
    for (std::size_t i = 0; i < _roots.size(); ++i) _roots[i]->Owner().RefreshActive();
}

void Scene::Unload() {
    _container.GetLifetime()->End();
    while (!_roots.empty()) DestroyImmediate(&_roots.back()->Owner());
    _isLive = false;
    _container.Dispose();
}

void Scene::Take(SceneObject& object) {
    Transform& transform = object.GetTransform();
    transform.SetParent(nullptr);
    // Leaves its present list before _roots takes it, so that it is not listed twice.
    std::erase(transform.Siblings(), &transform);
    object._scene = this;
    _roots.push_back(&transform);
    object.RefreshActive();
}

namespace {

struct SceneState {
    std::map<std::string, BuildScene> builders;
    Owned<Scene> active;
    Owned<Scene> kept;
    Owned<Container> project;
    Event<Scene&> loaded;
    Install before;
    Install after;
    bool isChanging = false;
};

SceneState& State() {
    // Made on first use, so that scenes can register during static initialization, in whatever
    // order the files come.
    static SceneState state;
    return state;
}

}

RegisterScene::RegisterScene(std::string name, BuildScene build) {
    // For a name registered twice, the first builder stays.
    State().builders.emplace(std::move(name), std::move(build));
}

Scene& Scenes::Active() {
    SceneState& state = State();
    // Tests and tools make objects without loading a scene.
    if (!state.active) {
        // Stored before it is started, so a call of Active from a start hook finds this scene and
        // does not make another.
        state.active = MakeOwned<Scene>("Untitled", &ProjectContainer());
        state.active->Start();
    }
    return *state.active;
}

bool Scenes::IsLoaded() { return State().active && !State().isChanging; }
bool Scenes::Exists(const std::string& name) { return State().builders.contains(name); }
Event<Scene&>& Scenes::OnLoaded() { return State().loaded; }

std::vector<std::string> Scenes::Names() {
    std::vector<std::string> names;
    for (const auto& [name, build] : State().builders) names.push_back(name);
    return names;
}

Container& Scenes::ProjectContainer() {
    SceneState& state = State();
    if (!state.project) state.project = MakeOwned<Container>();
    return *state.project;
}

void Scenes::SetExtraBindings(Install before, Install after) {
    // These serve the next scene change and are used up by it.
    State().before = std::move(before);
    State().after = std::move(after);
}

namespace {

// Also over when the new scene fails.
struct SceneChange {
    SceneChange() { State().isChanging = true; }
    ~SceneChange() { State().isChanging = false; }
};

void Change(const std::string& name) {
    SceneState& state = State();
    const SceneChange change;
    Scenes::Unload();
    Scenes::ProjectContainer().Start();
    // Becomes the active scene before it is built, so what the builder makes through Active lands
    // in it. IsLoaded stays false until the change is over.
    state.active = MakeOwned<Scene>(name, &Scenes::ProjectContainer());
    Scene& scene = *state.active;
    // Taken out before building, so they are not used again for a later scene, even if this one
    // fails.
    const Install before = std::exchange(state.before, nullptr);
    const Install after = std::exchange(state.after, nullptr);
    if (before) before(scene.GetContainer());
    state.builders.at(name)(scene);
    if (after) after(scene.GetContainer());
    scene.Start();
}

}

void Scenes::Load(const std::string& name) {
    if (!Exists(name)) throw KeyNotFoundException("There is no scene " + name + ".");
    Change(name);
    // Change has returned and cleared the flag, so listeners see IsLoaded as true.
    OnLoaded()(Active());
}

Task<> Scenes::LoadAsync(const std::string& name) {
    if (!Exists(name)) throw KeyNotFoundException("There is no scene " + name + ".");
    // The coroutine holds just a reference to the name, which may be gone after the wait, hence
    // the copy.
    const std::string kept = name;
    State().isChanging = true;
    co_await Yield(FramePhase::LastPostLateUpdate);
    Load(kept);
}

void Scenes::Unload() {
    SceneState& state = State();
    if (!state.active) return;
    // What its objects make as they go still belongs to it, and goes with it.
    const bool wasChanging = std::exchange(state.isChanging, true);
    state.active->Unload();
    state.active.reset();
    state.isChanging = wasChanging;
}

void Scenes::Keep(SceneObject& object) {
    SceneState& state = State();
    // Made when first needed, and again if something is kept after EndKept. Load and Unload leave
    // it alone.
    if (!state.kept) {
        state.kept = MakeOwned<Scene>("Kept", &ProjectContainer());
        state.kept->Start();
    }
    state.kept->Take(object);
}

SceneObject* Scenes::FindObject(std::string_view name) {
    SceneObject* found = nullptr;
    // Kept objects come before those of the active scene, and the first match wins. Reads the
    // state directly, as Active would make a scene if there were none.
    for (const Scene* scene : {State().kept.get(), State().active.get()}) {
        if (!scene) continue;
        for (const SceneObject* root : scene->RootObjects()) {
            root->Visit(Inactive::Skipped, [&](SceneObject& object) {
                if (!found && object.Name == name) found = &object;
            });
        }
    }
    return found;
}

// Destroying the scene unloads it, and its objects go with it.
void Scenes::EndKept() { State().kept.reset(); }

}
