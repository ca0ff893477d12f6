#pragma once

#include <optional>
#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Model/Constants/PlayRuleConstantRepo.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Props/Fwd.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Features/MultiPlay/Room/State/SyncedRecords.h"

namespace Nimb::Game {

// An area or a prop of the running map. While it moves, each process computes where it is from the two ends of its way.
class StockInstance : public Component {
public:
    Event<> OnInitializeComplete;

    // The stock has to outlast it.
    void Init(const StockInstanceSyncedState& state, const PlayPropStockPacked& stock, PlayRuleConstantRepo overrides);
    // Whether its looks and colliders are complete. Areas and most blocks are at once.
    bool IsInitialized() const { return _isInitialized; }

    PlayInstanceRuntimeKey RuntimeKey() const { return PlayInstanceRuntimeKey(_state.RuntimeKey); }
    int SceneIndex() const { return _state.SceneIndex; }
    Base::PlayInstanceKey PlayInstanceKey() const { return Base::PlayInstanceKey(_state.InstanceId); }
    PlayStockKey StockKey() const { return PlayStockKey(_state.StockId); }
    const Base::PlayPropStockPacked& PlayPropStockPacked() const { return *_stock; }
    // What it has instead of its stock's constants.
    const PlayRuleConstantRepo& OverrideConstantRepo() const { return _overrideConstantRepo; }
    // Under it are its rules.
    Transform& RuleRoot() const { return *_ruleRoot; }
    // The names of its behaviours, by which messages speak of them.
    const std::vector<TemplateBlockId>& TemplateBlockIds() const { return _templateBlockIds; }

    // As it is sent to others.
    StockInstanceSyncedState State() const;
    void SyncTransform(const StockInstanceSyncedState& state);

    // Where it is now, in the space of its scene.
    Vector3 CalcCurrentPosition() const;
    // From where it is now. Cancelled as soon as it moves elsewhere.
    CancellationToken MoveTo(Vector3 deltaPosition, float duration);
    void CompleteMove();
    void RotateTo(Quaternion rotation);
    void ScaleTo(Vector3 scale);
    // Of its own axes, in the world. Throws an ArgumentOutOfRangeException for what is no direction.
    Vector3 GetDirection(DirectionToken::Direction direction) const;
    // Null for all but areas and simple blocks.
    const BoxCollider* TryGetBoxCollider() const;

    void OnUpdate() override;
    void OnDestroy() override { _loading.Cancel(); }
    static void Describe(ComponentRecord<StockInstance>& record);

private:
    Task<> LoadAssetAsync(CancellationToken token);
    void TakeLooks(SceneObject& looks);

    StockInstanceSyncedState _state;
    const Base::PlayPropStockPacked* _stock = nullptr;
    PlayRuleConstantRepo _overrideConstantRepo;
    Handle<Transform> _ruleRoot;
    Handle<Collider> _collider;
    std::vector<TemplateBlockId> _templateBlockIds;
    bool _isInitialized = false;
    CancellationSource _loading, _move;
    PlayMapStockInstanceStorage* _playMapStockInstanceStorage = nullptr;
    StockAppearanceFactory* _stockAppearanceFactory = nullptr;
    const IPlayRoom* _room = nullptr;
};

// Leads from its collider back to the thing.
class StockInstanceCollider : public Component {
public:
    Handle<Game::StockInstance> StockInstance;
};

}
