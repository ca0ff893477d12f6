/*
 * Keeps an effect on each shop that is producing and removes it once the shop's store is full.
 * Decorate subscribes to transactions and then goes through the shops that are already running.
 * From there each event leads to CreateOrDestroyEffect, which takes a fresh summary of the shop
 * and brings the effects in line with it. A timer covers the moment when the store fills up, so
 * that no transaction is needed for it.
 */
#include "Features/Production/Shops/Activation/ShopProductActivationEffectDecorator.h"

#include "Base/Types/KeySets.h"
#include "Engine/Injection/Container.h"
#include "Features/Production/Shops/ShopProductionSummarizeService.h"
#include "Framework/Assets/BindCatalog.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Modes/ModeParts.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/PipoCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

namespace Nimb::Game {

void ShopProductActivationEffectDecorator::Decorate() {
    _subscriptions += _notifier->SubscribeResult<ApplyPerkPipoAddResultCommand, ApplyPerkPipoAddResultCommitResult>(
        [this](const ApplyPerkPipoAddResultCommitResult* added) {
            if (added) HandleOnAddPerkPipo(*added);
        });
    _subscriptions += _notifier->Subscribe<UpdateShopProductionEntryCommand>(
        [this](const Transaction& transaction, const UpdateShopProductionEntryCommand& command) {
            HandleUpdateShopProductionEntry(transaction, command.SegmentGuid);
        });
    for (const auto& shop : _segments->Shops()) {
        // IsRunning only narrows the choice; the summary still decides whether the shop gets an
        // effect.
        if (shop->IsRunning()) CreateOrDestroyEffect(shop->Guid, Existing::Stays);
    }
}

void ShopProductActivationEffectDecorator::Undecorate() {
    _subscriptions.Dispose();
    // The map is emptied before the effects go back, and the old entries with their timers last
    // until the loop is over.
    for (const auto& [shop, effect] : std::exchange(_effects, {})) _factory->Destroy(effect.Behaviour);
}

void ShopProductActivationEffectDecorator::HandleOnAddPerkPipo(const ApplyPerkPipoAddResultCommitResult& added) {
    for (const auto& pipo : added.ApplyPipos()) {
        // A pipo that is placed in no shop changes no effect.
        if (const auto shop = _production->GetPlacedSegmentGuid(pipo.Guid)) {
            CreateOrDestroyEffect(*shop, Existing::Stays);
        }
    }
}

void ShopProductActivationEffectDecorator::HandleUpdateShopProductionEntry(const Transaction& transaction,
                                                                           SegmentGuid shop) {
    // Such a transaction is left to HandleOnAddPerkPipo, which goes through the shops of the pipos
    // concerned.
    if (transaction.TryGet<ApplyPerkPipoAddResultCommand>()) return;
    const bool isCollected = transaction.TransactionType == Model::TransactionType::CollectProfitFromShop;
    CreateOrDestroyEffect(shop, isCollected ? Existing::BeginsAnew : Existing::Stays);
}

void ShopProductActivationEffectDecorator::CreateOrDestroyEffect(SegmentGuid shop, Existing existing) {
    const ShopProductionSummary summary = _summaries->Summarize(shop);
    const int missing = summary.MaxProduceItemCount - summary.ProducedItemCount;
    // Needs both somebody at work and room in the store. With 2 pipos and 7 of 10 items made, 3
    // are missing and the shop is producing; with 10 of 10 it is not.
    const bool isProducing = summary.PlacedPipoCount() > 0 && missing > 0;
    if (!isProducing || existing == Existing::BeginsAnew) DestroyEffect(shop);
    // After a restart the old effect is already gone, so this lets a new one be made. With Stays,
    // a shop that has its effect ends here.
    if (!isProducing || _effects.contains(shop)) return;
    // The timer is set on the entry inside the map, not on a temporary. References into an
    // unordered_map stay valid when other shops are added.
    Effect& effect =
        _effects.emplace(shop, Effect{_factory->Create((*_segments)[shop]), TimedCall(*this)}).first->second;
    // Counts one full duration for each missing item: 3 items at 60 seconds each end 180 seconds
    // after the summarized time.
    effect.End.Set(*_scheduler, summary.SummarizedTime + summary.CurrentProduceTimeFromTo.Duration * missing,
                   [this, shop] { DestroyEffect(shop); });
}

void ShopProductActivationEffectDecorator::DestroyEffect(SegmentGuid shop) {
    // For a shop without an effect, extract gives an empty node and nothing happens, so callers
    // need not check first.
    if (const auto effect = _effects.extract(shop)) _factory->Destroy(effect.mapped().Behaviour);
}

void ShopProductActivationEffectDecorator::Describe(ComponentRecord<ShopProductActivationEffectDecorator>& record) {
    using Self = ShopProductActivationEffectDecorator;
    record.Injects<&Self::_segments, &Self::_production, &Self::_factory, &Self::_summaries, &Self::_notifier,
                   &Self::_scheduler>();
}

namespace {

void BindActivationEffects(Container& container) {
    // The factory and the visible flag both ask for this root by its id, so the text has to stay
    // the same there. Sharing the root is what lets one flag cover the effects.
    container.BindSingle(SceneObject::Create("ShopProductionEffectRoot").GetTransform())
        .WithId("ShopProductionEffectRoot");
    container.BindSingle<ShopProductActivationEffectFactory>();
    container.BindSingle<ShopProductEffectVisibleFlag>();
}

void DecorateMyVillage(Scene& scene) {
    Container& container = scene.GetContainer();
    auto& village = container.Resolve<MyVillageDecoratorCollection>("MyVillage");
    village.Add(InstantiateComponent2<ShopProductActivationEffectDecorator>(container, village.Owner()));
}

// The decorator also needs the summary service, which the Production part binds.
const Framework::RegisterMainScenePart registeredActivationEffects("ShopActivationEffects", &BindActivationEffects,
                                                                   &DecorateMyVillage);
// Buildings that are moved keep still.
const RegisterModePart<ShopProductActivationEffectHideBehaviour> hiddenInVillageEdit(GameModeKeys::VillageEdit);

}

}
