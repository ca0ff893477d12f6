#pragma once

#include <vector>

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/Component.h"
#include "World/Camera/Handlers/ICameraHandler.h"

namespace Nimb::Game {

// Who has the camera: whoever came last and was not released yet. At the bottom stands one that does nothing.
class CameraOwnership : public Object {
public:
    CameraOwnership();

    ICameraHandler& CurrentHandler() const { return *_handlerList.back(); }
    int Count() const { return static_cast<int>(_handlerList.size()); }
    ICameraHandler& operator[](int index) const { return *_handlerList.at(static_cast<std::size_t>(index)); }
    // -1 when it is not there.
    int IndexOf(const ICameraHandler& handler) const;
    // From the bottom up. Null when there is none.
    ICameraHandler* Find(std::string_view handlerId) const;

    // One that is given the camera twice has to be released twice.
    void GiveTo(ICameraHandler& newHandler);
    // Gives the one that took over, or null when another had the camera.
    ICameraHandler* Release(ICameraHandler& oldHandler);
    // In another world, the next one begins where it wants to, whatever those before it recommend.
    void ForgetLastOwner();
    // Called by the camera system alone.
    void Update(float deltaTime);

    // "00000", "00001" ...
    static std::string IssueId();

private:
    void DropDeadHandlers();

    Owned<Object> _idle;
    std::vector<Handle<ICameraHandler>> _handlerList;
};

// A handler and where it is to be given the camera.
struct CameraOwnershipLink {
    Handle<CameraOwnership> Ownership;
    Handle<ICameraHandler> CameraHandler;

    bool IsValid() const { return Ownership != nullptr; }
    bool IsInvalid() const { return !IsValid(); }
    void Link() const;
    void Unlink() const;
};

// Gives a handler the camera until it is disposed.
class CameraOwnershipAcquireScope : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    CameraOwnershipAcquireScope(CameraOwnership& ownership, ICameraHandler& cameraHandler);
    ~CameraOwnershipAcquireScope() override { Release(); }
    void Dispose() override { Release(); }

private:
    void Release();

    Handle<CameraOwnership> _ownership;
    Handle<ICameraHandler> _cameraHandler;
};

// Gives its handler the camera while it is enabled.
class CameraOwnershipAcquireBehaviour : public Component {
public:
    void OnEnable() override { _view = MakeOwned<CameraOwnershipAcquireScope>(*_cameraOwnership, *_cameraHandler); }
    void OnDisable() override { _view.reset(); }
    static void Describe(ComponentRecord<CameraOwnershipAcquireBehaviour>& record);

private:
    CameraOwnership* _cameraOwnership = nullptr;
    ICameraHandler* _cameraHandler = nullptr;
    Owned<CameraOwnershipAcquireScope> _view;
};

}
