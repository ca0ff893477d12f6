/*
 * Carries out the rule actions that create, delete, move, turn, scale and modify placed things,
 * and the one that makes a player use a prop. Each looks up its thing through TryEvaluate and ends
 * quietly when that gives null. Creating draws a point within an area and then attaches the new
 * prop's rules, while the paired on and off actions all go through Modify. Moving is the only
 * executor that spans time, so it is a coroutine and keeps its prop by a Handle that can be tested
 * again after the wait.
 */
#include "Base/Types/DebugLogger.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Core/Random.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Tasks/Await.h"
#include "Features/MultiPlay/Model/Rules/ExecutorErrorMessageException.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Things/PlayMapCreatorService.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/MultiPlay/Room/Things/SceneRuntimeModel.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"
#include "Features/MultiPlay/Rules/Engine/RegisterRuleParts.h"

// What happens to areas and props. Nothing does to those that are gone.
namespace Nimb::Game::ThingActions {

namespace {

constexpr DebugLogger createInstanceLogger("CreateInstanceExecutor");
// Players' uses of a prop let rules run, which let players use props.
constexpr int longestInteractionChain = 64;

// Lets the eight on and off executors below share Modify and differ only in direction and modifier
// type.
enum class Change { Add, Remove };

// Modifiers are named after what they take away, so that some actions remove one in order to allow something.
void Modify(const PlayRuleRun& run, const IStockInstanceTypeToken& token, Change change,
            StockInstanceModifierType type) {
    const StockInstance* instance = run.TryEvaluate(token);
    if (!instance) return;
    change == Change::Add ? run.Things().AddModifier(*instance, type) : run.Things().RemoveModifier(*instance, type);
}

// The point is in the collider's own space, with each axis drawn separately. The caller has to
// transform it before using it as a place.
Vector3 RandomPointIn(const BoxCollider& box) {
    const Bounds bounds{box.Center(), box.Size() * 0.5f};
    const Vector3 min = bounds.Min(), max = bounds.Max();
    return {Random::Range(min.x, max.x), Random::Range(min.y, max.y), Random::Range(min.z, max.z)};
}

Quaternion Turn(const Transform& thing, DirectionToken::Direction direction) {
    using enum DirectionToken::Direction;
    // The axes are the thing's own, so the turn is relative to how it stands now: Left twice makes
    // half a turn. Forward changes nothing.
    switch (direction) {
        case Left: return Quaternion::AngleAxis(-90, thing.Up());
        case Right: return Quaternion::AngleAxis(90, thing.Up());
        case Down: return Quaternion::AngleAxis(90, thing.Right());
        case Up: return Quaternion::AngleAxis(-90, thing.Right());
        case Back: return Quaternion::AngleAxis(180, thing.Up());
        case Forward: return Quaternion::Identity;
    }
    // Reached only by a value outside the six directions, since each case returns.
    throw ArgumentOutOfRangeException("direction");
}

Task<> WaitForEndOfMoveAsync(int seconds, CancellationToken overtaken) {
    try {
        // Being overtaken by another move is a normal end of the wait. Without the catch the
        // cancellation would pass through MoveInstanceExecutor and end the rule, as BreakExecutor
        // does. With zero seconds there is no wait at all.
        if (seconds > 0) co_await Delay(seconds, overtaken);
    } catch (const OperationCancelledException&) {
    }
}

// The origin of the world when none of them is there.
Vector3 FindNearest(const PlayRuleRun& run, const IPlayerTypeToken& players, Vector3 place) {
    std::optional<Vector3> nearest;
    for (const Mid& mid : run.IterateTargetMid(players)) {
        const MultiPlayPipoController* player = run.Room().FindMultiPlayPipoController(mid);
        // Players who have left are still listed by Mid but have no controller, and do not count.
        if (!player) continue;
        const Vector3 position = player->GetTransform().Position();
        // The strict comparison keeps the earlier player when two are equally far.
        if (!nearest || Distance(position, place) < Distance(*nearest, place)) nearest = position;
    }
    return nearest.value_or(Vector3::Zero);
}

Quaternion LookAtPlayer(const PlayRuleRun& run, const Transform& thing, const PlayerBasedDirectionToken& token) {
    const Vector3 way = FindNearest(run, Need(token.PlayerTypeToken), thing.Position()) - thing.Position();
    // A thing standing exactly where the player is has no direction to look in, and keeps its
    // rotation.
    if (way.Normalized() == Vector3::Zero) return thing.Rotation();
    const bool isToward = token.Dir == PlayerBasedDirectionToken::Direction::TowardPlayer;
    // The way is not flattened, so a prop also tilts towards a player above or below it. With the
    // prop at the origin and the player at (3, 0, 0), it looks along (3, 0, 0) when turned toward
    // him and along (-3, 0, 0) when turned away.
    return Quaternion::LookRotation(isToward ? way : -way);
}

// Somewhere in the area, with the rules of its stock.
void CreateInstanceExecutor(const PlayRuleRun& run, const ConstPropStockToken& stockToken,
                            const IAreaInstanceTypeToken& areaToken) {
    SceneRuntimeModel& scene = run.Things().GetSceneRuntimeModel(run.Scope().SceneIndex);
    const auto& stockId = run.GetConstant<PlayConstantPropStock>(stockToken).StockId;
    const PlayPropStockPacked* stock = stockId ? scene.TryGetStock(*stockId) : nullptr;
    // The area is looked up only when the stock is known, so the one check below covers a stock
    // not chosen, a stock missing from the scene and an area that is gone.
    const StockInstance* area = stock ? run.TryEvaluate(areaToken) : nullptr;
    if (!area) return;
    const BoxCollider* box = area->TryGetBoxCollider();
    // The log says that the area has no BoxCollider and is ignored. Without a box there is nothing
    // to draw a point from.
    if (!box) return createInstanceLogger.Error("AreaInstance가 BoxCollider를 갖고 있지 않습니다. 무시합니다.");
    const Transform& place = box->GetTransform();
    // From the collider's space to the world, and from there to the space of the root under which
    // the scene's instances stand.
    const Vector3 point = scene.InstanceRoot().InverseTransformPoint(place.TransformPoint(RandomPointIn(*box)));
    PlayRuleServices& services = run.Scope().Services;
    // The new instance goes straight to AttachRule; without that step the prop would stand there
    // and its rules would not be attached.
    services.Rules.AttachRule(services.Creator->CreateStockInstance(scene.SceneIndex, scene.GetNextInstanceKey(), point,
                                                                    place.Rotation(), Vector3::One, *stock));
}

void DeleteInstanceExecutor(const PlayRuleRun& run, const IPropInstanceTypeToken& prop) {
    const StockInstance* instance = run.TryEvaluate(prop);
    if (instance) run.Things().DeleteStockInstance(instance->SceneIndex(), instance->PlayInstanceKey());
}

// The rule goes on when the way is over, or when the prop goes elsewhere.
Task<> MoveInstanceExecutor(PlayRuleRun run, const IPropInstanceTypeToken& prop, const DirectionToken& direction,
                            const RawNumberToken& distance, const RawNumberToken& duration) {
    // The prop may be deleted while this coroutine waits. A plain pointer could not tell, but the
    // handle is tested again before the last step.
    const Handle<StockInstance> instance(run.TryEvaluate(prop));
    if (!instance) co_return;
    // A negative duration counts as zero, and the move is then completed without a wait.
    const int seconds = std::max(0, duration.Value);
    const Vector3 way = instance->GetDirection(direction.Dir) * static_cast<float>(distance.Value);
    // The token signals that this move has been overtaken, which cuts the wait short.
    const CancellationToken overtaken = instance->MoveTo(way, static_cast<float>(seconds));
    co_await WaitForEndOfMoveAsync(seconds, overtaken);
    // Completing an overtaken move would interfere with the one that replaced it, so this is done
    // only when the prop is still there and still on this way.
    if (instance && !overtaken.IsRequested()) instance->CompleteMove();
}

void RotateInstanceExecutor(const PlayRuleRun& run, const IPropInstanceTypeToken& prop,
                            const IDirectionTypeToken& token) {
    StockInstance* instance = run.TryEvaluate(prop);
    if (!instance) return;
    const Transform& thing = instance->GetTransform();
    if (const auto* direction = dynamic_cast<const DirectionToken*>(&token)) {
        // The turn multiplies from the left because its axis is given in world space. The other
        // branch works out a whole new rotation.
        instance->RotateTo(Turn(thing, direction->Dir) * thing.Rotation());
    } else if (const auto* player = dynamic_cast<const PlayerBasedDirectionToken*>(&token)) {
        instance->RotateTo(LookAtPlayer(run, thing, *player));
    }
}

void ScaleInstanceExecutor(const PlayRuleRun& run, const IPropInstanceTypeToken& prop, const RawNumberToken& percent) {
    StockInstance* instance = run.TryEvaluate(prop);
    // The factor is built from one, not from the present scale: 150 percent hands over 1.5 on each
    // axis, however often the action runs.
    if (instance) instance->ScaleTo(Vector3::One * (static_cast<float>(percent.Value) * 0.01f));
}

void ActivateAreaColliderExecutor(const PlayRuleRun& run, const IAreaInstanceTypeToken& area) {
    // This modifier grants something, so activating adds it, the other way round from the prop
    // modifiers below.
    Modify(run, area, Change::Add, StockInstanceModifierType::CreateCollider);
}

void DeactivateAreaColliderExecutor(const PlayRuleRun& run, const IAreaInstanceTypeToken& area) {
    Modify(run, area, Change::Remove, StockInstanceModifierType::CreateCollider);
}

void DeactivatePropInstanceExecutor(const PlayRuleRun& run, const IPropInstanceTypeToken& prop) {
    // Here adding takes away: the prop is inactive for as long as it has the modifier.
    Modify(run, prop, Change::Add, StockInstanceModifierType::DeactivateInstance);
}

void ActivatePropInstanceExecutor(const PlayRuleRun& run, const IPropInstanceTypeToken& prop) {
    Modify(run, prop, Change::Remove, StockInstanceModifierType::DeactivateInstance);
}

void MutePropInteractionExecutor(const PlayRuleRun& run, const IPropInstanceTypeToken& prop) {
    Modify(run, prop, Change::Add, StockInstanceModifierType::MutePropInteraction);
}

void UnmutePropInteractionExecutor(const PlayRuleRun& run, const IPropInstanceTypeToken& prop) {
    Modify(run, prop, Change::Remove, StockInstanceModifierType::MutePropInteraction);
}

void MutePropCollisionExecutor(const PlayRuleRun& run, const IPropInstanceTypeToken& prop) {
    Modify(run, prop, Change::Add, StockInstanceModifierType::MutePropCollision);
}

void UnmutePropCollisionExecutor(const PlayRuleRun& run, const IPropInstanceTypeToken& prop) {
    Modify(run, prop, Change::Remove, StockInstanceModifierType::MutePropCollision);
}

void InteractPropExecutor(const PlayRuleRun& run, const IPropInstanceTypeToken& prop,
                          const PlayerInContextToken& player) {
    const StockInstance* instance = run.TryEvaluate(prop);
    if (!instance) return;
    const auto* count = run.Context().TryGetValue({ContextType::System, ContextSubType::System_InteractWithProp});
    // A rule that was not set off by such an interaction has no count in its context, and starts
    // at 0.
    const int depth = count ? std::get<int>(*count) : 0;
    // A depth of 64 still passes and sends 65; a run that arrives with 65 is stopped here with an
    // error, which ends props that keep setting each other off.
    if (depth > longestInteractionChain) {
        throw ExecutorErrorMessageException(PlayMapTextKeys::AlertErrorInteractSelf);
    }
    const std::vector<TemplateBlockId>& blocks = instance->TemplateBlockIds();
    auto message = std::make_shared<TryInteractionFromServerMessage>();
    message->Target = run.IterateTargetMid(player).front().Text();
    // Only the first block is named, and the id keeps its default when the prop has no blocks.
    if (!blocks.empty()) message->TemplateId = blocks.front().Text();
    // The count travels with the message, one higher than it came, so that the length of the chain
    // can be known at the next step.
    message->SystemCallCount = depth + 1;
    run.Scope().Services.Tell(std::move(message));
}

// Registers the executors when the program starts; one that is missing from this list cannot be
// reached by a rule.
const RegisterActions<&CreateInstanceExecutor, &DeleteInstanceExecutor, &MoveInstanceExecutor, &RotateInstanceExecutor,
                      &ScaleInstanceExecutor, &ActivateAreaColliderExecutor, &DeactivateAreaColliderExecutor,
                      &DeactivatePropInstanceExecutor, &ActivatePropInstanceExecutor, &MutePropInteractionExecutor,
                      &UnmutePropInteractionExecutor, &MutePropCollisionExecutor, &UnmutePropCollisionExecutor,
                      &InteractPropExecutor>
    registered;

}

}
