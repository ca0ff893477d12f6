#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Injection/Container.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// Binds the services of a scene. Installers run in their order and may ask for what earlier ones bound.
using Install = std::function<void(Container&)>;

// A tree of scene objects with a container of its own, which lives as long as the scene.
class Scene : public EngineObject {
public:
    explicit Scene(std::string name, Container* parent = nullptr);
    ~Scene() override;

    Container& GetContainer() { return _container; }
    std::vector<SceneObject*> RootObjects() const;
    // False until everything is built, and for the place where templates are kept.
    bool IsLive() const { return _isLive; }

    // Injects all scene objects, starts the services, then wakes the objects.
    void Start();
    // Destroys all objects, then disposes the services.
    void Unload();

    // Moves an object to the roots of this scene.
    void Take(SceneObject& object);

private:
    friend class SceneObject;
    friend class Transform;
    friend class Destruction;

    Container _container;
    std::vector<Transform*> _roots;
    bool _isLive = false;
};

using BuildScene = std::function<void(Scene&)>;

// One scene is loaded at a time. A source file adds one by
//     const RegisterScene gallery("gallery", BuildGallery);
struct RegisterScene {
    RegisterScene(std::string name, BuildScene build);
};

namespace Scenes {

// The scene that new objects go to.
Scene& Active();
// False while one is being changed for another.
bool IsLoaded();
std::vector<std::string> Names();
bool Exists(const std::string& name);

// At the end of the current frame: unloads the scene that is there, builds the new one and starts it. Throws a
// KeyNotFoundException for an unknown name.
Task<> LoadAsync(const std::string& name);
// The same at once, outside of a frame.
void Load(const std::string& name);
void Unload();
// The first active one of that name, among what is kept and then in the scene. Null when there is none.
SceneObject* FindObject(std::string_view name);

// The object outlives its scene. It lasts until it is destroyed or the process ends.
void Keep(SceneObject& object);
// Destroys all that was kept. Called by the frame loop alone.
void EndKept();
// After a scene was started.
Event<Scene&>& OnLoaded();

// Holds the services of the whole process. It is made on first use and disposed at the end.
Container& ProjectContainer();
// Bindings for the next scene, before and after those of its own installers. Forgotten once they have been used.
void SetExtraBindings(Install before, Install after = nullptr);

}

}
