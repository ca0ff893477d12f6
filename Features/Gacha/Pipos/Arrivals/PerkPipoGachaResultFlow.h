#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Gacha/Fwd.h"
#include "Features/Gacha/Pipos/Arrivals/PerkPipoResultContexts.h"
#include "Game/Openers/Flows.h"

namespace Nimb::Framework {
class BackKeyIgnoreFlag;
class GameBgmPlayer;
class UILayerManager;
}

namespace Nimb::Game {

class ConstructSpecialBuildingPossibilityChecker;
class InterruptionLock;

// Shows Pipos that the player has just got: each comes through the gate and says a word. A draw ends with a summary.
class PerkPipoGachaResultFlow : public Object, public IPerkPipoRewardFlow {
public:
    using Interfaces = Types<IPerkPipoRewardFlow>;
    using Context = std::shared_ptr<const IPerkPipoResultContext>;

    enum class Result { Closed, ClickedRetryGacha };

    struct Pipos {
        const PerkPipoRecordSet& Records;
        const PerkPipoRichTable& Table;
        const ConstructSpecialBuildingPossibilityChecker& Buildings;
    };
    struct Screen {
        Framework::PopupOpener& Popups;
        Framework::UILayerManager& Layers;
        Framework::GameBgmPlayer& Music;
        Framework::BackKeyIgnoreFlag& BackKey;
        InterruptionLock& Interruptions;
    };

    PerkPipoGachaResultFlow(const Pipos& pipos, const Screen& screen, Container& container)
        : _pipos(pipos), _screen(screen), _container(container) {}

    // Loads what the next run would have to wait for.
    Task<> PrewarmAsync(bool longTake, bool uiDetail);

    Task<Result> PlayAsync(Context context);
    // In a film that stays with the caller.
    Task<Result> PlayAsync(Handle<PerkPipoGachaResultLongTake> longTake, Context context);
    Task<Result> PlayAcquireAsync(ApplyPerkPipoAddResultCommitResult commitResult);
    Task<Result> PlayAcquireAsync(Handle<PerkPipoGachaResultLongTake> longTake,
                                  ApplyPerkPipoAddResultCommitResult commitResult);

    // Whatever fails in it, the other rewards follow.
    Task<> ShowAsync(ApplyPerkPipoAddResultCommitResult pipos) override;

private:
    using Pipo = ApplyPerkPipoAddResultCommitResult::AppliedPipo;
    struct Run;

    Task<> ShowArrivalsAsync(Handle<PerkPipoGachaResultLongTake> longTake, Context context);
    Task<> PlayAndWaitTapContinueAsync(std::shared_ptr<Run> run, Pipo pipo, PerkPipoGachaStartType startType);
    Task<Result> ShowSummaryAsync(Context context);
    PerkPipoGrade HighestGradeOf(const std::vector<Pipo>& pipos) const;
    // New Pipos with whom a special building can be built. Of several for the same one, the last.
    std::vector<PerkKey> FindUnlocking(const std::vector<Pipo>& pipos) const;

    const Pipos _pipos;
    const Screen _screen;
    Container& _container;
    Handle<SceneObject> _longTakeTemplate, _uiDetailTemplate;
};

}
