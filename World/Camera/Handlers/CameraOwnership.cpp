/*
 * Keeps a stack of handles to camera handlers, in which the last entry steers the camera and an
 * idle handler forms the bottom. Giving and releasing move the top, and the handlers concerned
 * learn of it through OnDisable, Start, Restore and OnDestroy, in a fixed order. Handlers that
 * died without a release are dropped before the stack is changed or updated. Links, scopes and the
 * behaviour at the end are thin wrappers that pair a give with its release.
 */
#include "World/Camera/Handlers/CameraOwnership.h"

#include <fmt/format.h>

#include <algorithm>

#include "Engine/Core/Log.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/Camera/Handlers/IdleCameraHandler.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"

namespace Nimb::Game {

namespace {

bool IsUsable(const CameraOwnershipLink& link) {
    if (link.IsValid()) return true;
    Log::Error("[CameraOwnershipLink] 주어진 인자가 null 이여서는 안 됩니다: name=Ownership");
    return false;
}

}

IdleCameraHandler::IdleCameraHandler() : _id(CameraOwnership::IssueId()) {}

std::optional<BlendTarget> IdleCameraHandler::RecommendBlendTarget(const CameraState& cameraState) const {
    // The idle handler has no picture of its own to offer, so the question goes on to the owner
    // before it. Without one, the successor starts from its own state.
    return _lastOwner ? _lastOwner->RecommendBlendTarget(cameraState) : std::nullopt;
}

void IdleCameraHandler::Remember(ICameraHandler& oldHandler) {
    // A cross cast, since the two interfaces are unrelated. An old handler that recommends nothing
    // leaves null here and replaces whoever was remembered before.
    _lastOwner = dynamic_cast<const IRecommendedCameraStateProvider*>(&oldHandler);
    const auto* memory = dynamic_cast<const Object*>(&oldHandler);
    _lastOwnersMemory = _lastOwner && memory ? LifeHold(*memory) : LifeHold();
}

CameraOwnership::CameraOwnership() {
    auto idle = MakeOwned<IdleCameraHandler>();
    // The list takes a handle before ownership moves to _idle. Since _idle lives as long as this
    // object, the bottom entry does not die and CurrentHandler finds something at the back.
    _handlerList.emplace_back(*idle);
    _idle = std::move(idle);
}

int CameraOwnership::IndexOf(const ICameraHandler& handler) const {
    const auto found = std::ranges::find_if(_handlerList, [&](const auto& other) { return other == &handler; });
    return found == _handlerList.end() ? -1 : static_cast<int>(found - _handlerList.begin());
}
ICameraHandler* CameraOwnership::Find(std::string_view handlerId) const {
    const auto found =
        std::ranges::find_if(_handlerList, [&](const auto& handler) { return handler && handler->Id() == handlerId; });
    return found == _handlerList.end() ? nullptr : found->Get();
}

void CameraOwnership::GiveTo(ICameraHandler& newHandler) {
    DropDeadHandlers();
    ICameraHandler& old = CurrentHandler();
    // The old owner lets go before the new one starts, so Start can still ask it for a
    // recommendation but finds it already disabled.
    old.OnDisable(newHandler);
    _handlerList.emplace_back(newHandler);
    newHandler.Start(old);
}

ICameraHandler* CameraOwnership::Release(ICameraHandler& oldHandler) {
    DropDeadHandlers();
    const int index = IndexOf(oldHandler);
    // Decided before the erase, which changes who is on top. With idle, A, B, releasing A leaves B
    // in charge and returns null, while releasing B restores A and returns it.
    const bool isTop = &CurrentHandler() == &oldHandler;
    // A handler that is not in the list has index -1 and nothing is erased, yet its OnDestroy is
    // still called below.
    if (index >= 0) _handlerList.erase(_handlerList.begin() + index);
    ICameraHandler* newHandler = isTop ? &CurrentHandler() : nullptr;
    if (newHandler) {
        oldHandler.OnDisable(*newHandler);
        newHandler->Restore(oldHandler);
    }
    oldHandler.OnDestroy(newHandler);
    return newHandler;
}

void CameraOwnership::ForgetLastOwner() { dynamic_cast<IdleCameraHandler&>(*_idle).Forget(); }

void CameraOwnership::DropDeadHandlers() {
    // Has to be read before the erase, after which the back is a live handler again.
    const bool isTopDead = !_handlerList.back();
    std::erase_if(_handlerList, [](const auto& handler) { return !handler; });
    // Whoever is on top now must not wait for a release that never comes.
    if (isTopDead) CurrentHandler().Restore((*this)[0]);
}

void CameraOwnership::Update(float deltaTime) {
    DropDeadHandlers();
    CurrentHandler().Update(deltaTime);
}

std::string CameraOwnership::IssueId() {
    // One counter for the whole program, so ids differ between ownerships too. 12 becomes "00012";
    // beyond 99999 the text just grows longer.
    static int nextId = 0;
    return fmt::format("{:05}", nextId++);
}

void CameraOwnershipLink::Link() const {
    if (IsUsable(*this)) Ownership->GiveTo(*CameraHandler);
}
void CameraOwnershipLink::Unlink() const {
    if (IsUsable(*this)) Ownership->Release(*CameraHandler);
}

CameraOwnershipAcquireScope::CameraOwnershipAcquireScope(CameraOwnership& ownership, ICameraHandler& cameraHandler)
    : _ownership(ownership), _cameraHandler(cameraHandler) {
    ownership.GiveTo(cameraHandler);
}
void CameraOwnershipAcquireScope::Release() {
    // Emptying the handle first makes a second call do nothing, so Dispose followed by the
    // destructor releases once.
    ICameraHandler* handler = std::exchange(_cameraHandler, nullptr).Get();
    if (handler && _ownership) _ownership->Release(*handler);
}

void CameraOwnershipAcquireBehaviour::Describe(ComponentRecord<CameraOwnershipAcquireBehaviour>& record) {
    using Self = CameraOwnershipAcquireBehaviour;
    record.Injects<&Self::_cameraOwnership, &Self::_cameraHandler>();
}

SimpleCameraHandler* CameraHandlerUtils::ToSimple(ICameraHandler* handler) {
    auto* simple = dynamic_cast<SimpleCameraHandler*>(handler);
    if (handler && !simple) throw InvalidCastException("The camera's owner is not a simple handler.");
    return simple;
}
ICameraArmTweener* CameraHandlerUtils::ToTweener(ICameraHandler* handler) {
    auto* tweener = dynamic_cast<ICameraArmTweener*>(handler);
    if (handler && !tweener) throw InvalidCastException("The camera's owner cannot tween it.");
    return tweener;
}

namespace {
const RegisterComponent<CameraOwnershipAcquireBehaviour> registeredCameraOwnershipAcquireBehaviour;
}

}
