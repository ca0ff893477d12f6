/*
 * Repeats part of a rule over players, placed things or a count, makes it wait, or breaks it off.
 * The loops over players, areas and props first gather their list and hand it to ForEachAsync,
 * which starts a run per item without awaiting it, while LoopExecutor awaits each round before the
 * next. The object at the end registers the executors.
 */
#include "Engine/Tasks/Await.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"
#include "Features/MultiPlay/Rules/Engine/RegisterRuleParts.h"

// Loops and waits.
namespace Nimb::Game::FlowActions {

namespace {

// Starts a run for each of them. Those that wait go on by themselves, and the rule does not wait for them.
template <class Item>
Task<> ForEachAsync(PlayRuleRun run, ContextType type, ContextSubType subType, std::vector<Item> items) {
    // Run and items are held by value, because this coroutine may outlast its caller while it
    // waits, frame by frame, for TryDoMore to agree.
    for (const Item& item : items) {
        while (!run.Scope().Services.TryDoMore()) co_await NextFrame();
        run.InvokeAllAsync(type, subType, item);
    }
}

std::vector<Handle<StockInstance>> ListThings(const PlayRuleRun& run, const IPlayConstantStock& stock) {
    // With no stock chosen the list is empty, and the loop ends without a run.
    if (!stock.StockId) return {};
    return run.Things().GetStockInstances(*stock.StockId);
}

Task<> ForEachPlayersExecutor(PlayRuleRun run) {
    // Listed in a statement of its own, since run is moved from in the next one.
    std::vector<Mid> players = run.IterateTargetMid(AllPlayersToken());
    return ForEachAsync(std::move(run), ContextType::Player, ContextSubType::EachPlayer, std::move(players));
}

Task<> ForEachAreaStocksExecutor(PlayRuleRun run, const ConstAreaStockToken& stock) {
    auto areas = ListThings(run, run.GetConstant<PlayConstantAreaStock>(stock));
    return ForEachAsync(std::move(run), ContextType::AreaInstance, ContextSubType::EachAreaInstance, std::move(areas));
}

Task<> ForEachPropStocksExecutor(PlayRuleRun run, const ConstPropStockToken& stock) {
    auto props = ListThings(run, run.GetConstant<PlayConstantPropStock>(stock));
    return ForEachAsync(std::move(run), ContextType::PropInstance, ContextSubType::EachPropInstance, std::move(props));
}

Task<> LoopExecutor(PlayRuleRun run, const RawNumberToken& count) {
    // Counts from zero: 3 gives rounds 0, 1 and 2, and zero or less gives none.
    for (int i = 0; i < count.Value; ++i) {
        co_await run.InvokeAllAsync(ContextType::Number, ContextSubType::IndexNumber, i);
    }
}

Task<> WaitExecutor(PlayRuleRun run, const INumberTypeToken& number) {
    const int seconds = run.Evaluate(number);
    if (seconds > 0) co_await Delay(seconds);
}

// Whoever waits for this run ends as well, up to the nearest loop over players or things.
void BreakExecutor(const PlayRuleRun&) { throw OperationCancelledException(); }

const RegisterActions<&ForEachPlayersExecutor, &ForEachAreaStocksExecutor, &ForEachPropStocksExecutor, &LoopExecutor,
                      &WaitExecutor, &BreakExecutor>
    registered;

}

}
