/*
 * Shows one slot of a set: a Pipo the player owns, one that is missing, or one still to come.
 * LoadContents stores the key and the callback, then sets the name pipeline, level icons, portrait
 * and animation; LoadContents_ComingSoon clears the key instead. That optional key is the switch
 * for the rest, since clicks, the replay in OnEnable and the green dot all check it first.
 */
#include "Features/Collections/Pipos/UIPipoCollectionBookSinglePipoPresenter.h"

#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Model/Records/Pipos/PipoCollectionRecords.h"
#include "Model/Transactions/Commands/PipoCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "World/StreetLife/Portraits/PipoSources.h"

namespace Nimb::Game {

void UIPipoCollectionBookSinglePipoPresenter::OnStart() {
    // Asks the record again after any such command, whichever Pipo it was for, so the dot goes out
    // once the reward is taken.
    _rewards =
        _transactionNotifier->Subscribe<Model::ReceivePipoFirstCollectRewardCommand>([this] { UpdateGreenDot(); });
}

void UIPipoCollectionBookSinglePipoPresenter::LoadContents(PerkKey perkKey, std::optional<Level> level,
                                                           std::function<void(PerkKey)> onClick) {
    _perkKey = perkKey;
    _onClick = std::move(onClick);
    _unlockFSMController->SetStateWithoutTransition(static_cast<int>(level ? State::Owned : State::Missing));
    // Slots are loaded again for other Pipos, so the pipeline of the previous one is taken down
    // before a new one is built on the same component.
    _pipelineSystemFactory->Destroy(_pipelineDefComponent->Owner());
    _pipelineSystemFactory->Build(*_pipelineDefComponent).Add(SourceOption_PerkKey{perkKey}).Connect();
    _levelIconsRoot->SetActive(level.has_value());
    for (int i = 0; i < std::ssize(_levelIcons); ++i) {
        // Level 3 lights icons 0, 1 and 2. Without a level the check stops before the empty
        // optional is read.
        _levelIcons[static_cast<std::size_t>(i)]->SetActive(level && Level(i) < *level);
    }
    // The portrait's click goes through HandleOnClick rather than straight to onClick, so it uses
    // the key held at the time of the tap.
    _perkPipo->LoadContents(perkKey, !level, [this] { HandleOnClick(); });
    const PerkPipoDetailInfo& detail = (*_perkPipoRichTable)[perkKey].Detail;
    // Owned and missing Pipos take their idle from different animation sets. The name is kept so
    // that OnEnable can play it again.
    _animation = level ? detail.CollectionBookAnimation.Idle : detail.GachaAppearanceAnimation.Idle;
    _perkPipo->PlayAnimation(_animation);
    UpdateGreenDot();
}

// It forgets what it did while the other page was shown.
void UIPipoCollectionBookSinglePipoPresenter::OnEnable() {
    // The component may be enabled before it is loaded, or while it is still to come; then there
    // is no Pipo to animate.
    if (_perkKey) _perkPipo->PlayAnimation(_animation);
}

void UIPipoCollectionBookSinglePipoPresenter::LoadContents_ComingSoon() {
    // Has to come before UpdateGreenDot, which turns the dot off when there is no key. The
    // callback and animation of an earlier Pipo may remain, but without a key they are not used.
    _perkKey.reset();
    _unlockFSMController->SetStateWithoutTransition(static_cast<int>(State::ToCome));
    UpdateGreenDot();
}

void UIPipoCollectionBookSinglePipoPresenter::HandleOnClick() {
    if (_perkKey && _onClick) _onClick(*_perkKey);
}

void UIPipoCollectionBookSinglePipoPresenter::UpdateGreenDot() const {
    // The key is checked first, as reading an empty optional is undefined behaviour.
    _greenDotGO->SetActive(_perkKey && _pipoFirstCollectRewardRecord->CanReceive(*_perkKey));
}

void UIPipoCollectionBookSinglePipoPresenter::Describe(
    ComponentRecord<UIPipoCollectionBookSinglePipoPresenter>& record) {
    using Self = UIPipoCollectionBookSinglePipoPresenter;
    record.Fields<&Self::_unlockFSMController, &Self::_pipelineDefComponent, &Self::_perkPipo, &Self::_greenDotGO,
                  &Self::_levelIconsRoot, &Self::_levelIcons>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_pipelineSystemFactory, &Self::_transactionNotifier, &Self::_pipoFirstCollectRewardRecord,
                   &Self::_perkPipoRichTable>();
}

namespace {
const RegisterComponent<UIPipoCollectionBookSinglePipoPresenter> registeredUIPipoCollectionBookSinglePipoPresenter;
}

}
