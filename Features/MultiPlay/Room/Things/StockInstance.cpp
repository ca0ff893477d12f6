/*
 * Keeps the synced state of one thing and moves its object accordingly. The state holds two
 * positions with their times, and OnUpdate places the thing between them by the room's clock, so a
 * move is sent once and not every frame. MoveTo, CompleteMove, RotateTo and ScaleTo change the
 * thing and then raise the storage's move event; SyncTransform takes over a received state without
 * raising it. Looks are loaded after Init, and OnInitializeComplete tells when they are there.
 */
#include "Features/MultiPlay/Room/Things/StockInstance.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Physics/KinematicBody.h"
#include "Features/MultiPlay/Props/StockAppearanceFactory.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/PipoControl/Things/PlayRoom.h"
#include "World/Meshes/BlockComponentRepo.h"

namespace Nimb::Game {

namespace {
// What is lost between the world's and the scene's space is no move.
constexpr float shortestMove = 1e-4f;
}

void StockInstance::Describe(ComponentRecord<StockInstance>& record) {
    using Self = StockInstance;
    record.Injects<&Self::_playMapStockInstanceStorage, &Self::_stockAppearanceFactory, &Self::_room>();
}

void StockInstance::Init(const StockInstanceSyncedState& state, const Base::PlayPropStockPacked& stock,
                         PlayRuleConstantRepo overrides) {
    _state = state;
    _stock = &stock;
    _overrideConstantRepo = std::move(overrides);
    _ruleRoot = SceneObject::Create("RuleSet", &GetTransform()).GetTransform();
    // The present position and not the start of the way, as the thing may be created here in the
    // middle of a move.
    GetTransform().SetLocalPosition(CalcCurrentPosition());
    // Comes last because loading uses the state, the stock and the transform. Nobody waits for it;
    // OnDestroy cancels it.
    LoadAssetAsync(_loading.Token());
}

// At once, since the first rules of a scene may need the shapes of its areas.
Task<> StockInstance::LoadAssetAsync(CancellationToken token) {
    SceneObject* looks = co_await _stockAppearanceFactory->Create(*_stock, _state.InstanceId, GetTransform(), token);
    // The thing may have been destroyed during the wait. In both cases OnInitializeComplete is not
    // raised.
    if (!looks || !IsAlive()) co_return;
    TakeLooks(*looks);
    // Set before the event, so that handlers asking IsInitialized get true.
    _isInitialized = true;
    OnInitializeComplete();
}

// It may be hidden meanwhile.
void StockInstance::TakeLooks(SceneObject& looks) {
    for (const auto* identifier : Owner().GetComponentsInChildren<BlockComponentIdentifier>(Inactive::Included)) {
        _templateBlockIds.push_back(identifier->Id());
    }
    // Only the first collider found counts. It decides how OnUpdate moves the thing and what
    // TryGetBoxCollider returns.
    _collider = looks.GetComponentInChildren<Collider>(Inactive::Included);
    if (_collider) _collider->Owner().AddComponent<StockInstanceCollider>().StockInstance = *this;
}

StockInstanceSyncedState StockInstance::State() const {
    StockInstanceSyncedState state = _state;
    // RotateTo and ScaleTo change only the transform, so the values in _state may be out of date.
    state.Rotation = GetTransform().LocalRotation();
    state.Scale = GetTransform().LocalScale();
    return state;
}

void StockInstance::SyncTransform(const StockInstanceSyncedState& state) {
    // The position itself is left to the next OnUpdate, which computes it from the new ends.
    _state.FromPosition = state.FromPosition;
    _state.ToPosition = state.ToPosition;
    GetTransform().SetLocalRotation(state.Rotation);
    GetTransform().SetLocalScale(state.Scale);
}

Vector3 StockInstance::CalcCurrentPosition() const {
    const Vector3WithTime& from = _state.FromPosition;
    const Vector3WithTime& to = _state.ToPosition;
    // Equal times mean that it rests, and would make the division below one by zero. Otherwise,
    // going from x = 0 at time 10 to x = 8 at time 14, it is a quarter of the way at time 11, at x
    // = 2.
    if (from.Time == to.Time) return to.Position;
    const auto now = static_cast<float>(_room->Time());
    return Lerp(from.Position, to.Position, (now - from.Time) / (to.Time - from.Time));
}

// Things that can be touched are moved by physics, which tells of it.
void StockInstance::OnUpdate() {
    const Vector3 position = CalcCurrentPosition();
    if (Distance(position, GetTransform().LocalPosition()) < shortestMove) return;
    if (!_collider) return GetTransform().SetLocalPosition(position);
    const Transform* parent = GetTransform().Parent();
    // The body takes a position in the world, while the computed one is in the space of the scene.
    // With the parent at (100, 0, 50), unrotated and unscaled, (2, 0, 0) becomes (102, 0, 50).
    Owner().GetOrAddComponent<KinematicBody>().MovePosition(parent ? parent->TransformPoint(position) : position);
}

CancellationToken StockInstance::MoveTo(Vector3 deltaPosition, float duration) {
    // Tells whoever holds the token of the earlier move that it is over. A cancelled source stays
    // cancelled, so the new move needs a fresh one.
    _move.Cancel();
    _move = {};
    // Has to be read before the ends are overwritten. A thing halfway from x = 0 to x = 8 that is
    // told to move by 2 goes from 4 to 6.
    const Vector3 position = CalcCurrentPosition();
    const auto now = static_cast<float>(_room->Time());
    _state.FromPosition = {position, now};
    _state.ToPosition = {position + deltaPosition, now + duration};
    // Raised once both ends are set, since the handler sends State().
    _playMapStockInstanceStorage->OnStockInstanceMove(*this);
    return _move.Token();
}

void StockInstance::CompleteMove() {
    // Makes both times equal, so from now on the position is exactly the end, whatever the clock
    // says.
    _state.FromPosition = _state.ToPosition;
    _playMapStockInstanceStorage->OnStockInstanceMove(*this);
}

void StockInstance::RotateTo(Quaternion rotation) {
    GetTransform().SetLocalRotation(rotation);
    _playMapStockInstanceStorage->OnStockInstanceMove(*this);
}

void StockInstance::ScaleTo(Vector3 scale) {
    GetTransform().SetLocalScale(scale);
    _playMapStockInstanceStorage->OnStockInstanceMove(*this);
}

Vector3 StockInstance::GetDirection(DirectionToken::Direction direction) const {
    const Transform& own = GetTransform();
    switch (direction) {
        case DirectionToken::Direction::Left: return -own.Right();
        case DirectionToken::Direction::Right: return own.Right();
        case DirectionToken::Direction::Down: return -own.Up();
        case DirectionToken::Direction::Up: return own.Up();
        case DirectionToken::Direction::Back: return -own.Forward();
        case DirectionToken::Direction::Forward: return own.Forward();
    }
    throw ArgumentOutOfRangeException("direction");
}

const BoxCollider* StockInstance::TryGetBoxCollider() const {
    // Null as well while the looks are still loading, since there is no collider yet.
    return dynamic_cast<const BoxCollider*>(_collider.Get());
}

}
