/*
 * Shows a model that arrives later, from an address or from a task of the caller. Each request
 * takes a number before it waits, and only the holder of the newest number may change the view.
 * The mesh is then fitted to the reference size, and the base class turns it.
 */
#include "Framework/Widgets/Previews/UIContentsLoaderMeshObject.h"

#include "Base/Interface/UIMeshRenderUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Log.h"
#include "Engine/DefaultScreens/PartLook.h"

namespace Nimb::Framework {

Task<> UIContentsLoaderMeshObject::LoadContentsAsync(std::string address) {
    if (address.empty()) co_return;
    co_await LoadContentsAsync(AssetCatalog::Instance().LoadAsync<SceneObject>(std::move(address)));
}

Task<> UIContentsLoaderMeshObject::LoadContentsAsync(Task<SceneObject*> model) {
    // A newer request outdates the older ones even if it fails itself.
    const int version = ++_version;
    const SceneObject* loaded = nullptr;
    try {
        loaded = co_await model;
    } catch (...) {
        Log::Exception(std::current_exception(), this);
    }
    // Both can change during the wait. If request 1 ends after request 2 was made, its 1 no longer
    // equals 2 and its model is dropped.
    if (!loaded || !IsAlive() || version != _version) co_return;
    UIMeshRenderUtils::SetMesh(*_meshRenderer, *loaded, _referenceSize, _referenceHeight);
}

void UIContentsLoaderMeshObject::Describe(ComponentRecord<UIContentsLoaderMeshObject>& record) {
    record.Extends<Turntable>();
}

namespace {

Component& MakeMeshPreview(const PartPlan& plan) {
    return AddMeshView(plan.Name, plan.Parent).Owner().AddComponent<UIContentsLoaderMeshObject>();
}

const RegisterComponent<UIContentsLoaderMeshObject> registeredUIContentsLoaderMeshObject;
const RegisterPartLook<UIContentsLoaderMeshObject> lookOfUIContentsLoaderMeshObject({PartPlace::Picture,
                                                                                     &MakeMeshPreview});

}

}
