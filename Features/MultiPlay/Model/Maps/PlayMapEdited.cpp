/*
 * Converts a whole map between its packed form and the one authors edit, and keeps ids and
 * references consistent while they do. The map's constructor builds scenes, which in turn build
 * their rule sets, stocks and instances; Serialize walks the same tree. New ids come from NextId,
 * which looks only at what is in the list now, so the id of a deleted last item is given out
 * again. That is why DeleteScene, Restore and RestoreConstants have to run over the rule sets
 * after a removal.
 */
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"

#include "Base/Collections/ListEditing.h"
#include "Engine/Core/Text.h"
#include "Features/MultiPlay/Model/Maps/NextId.h"

namespace Nimb::Game {

namespace {

template <class Enum>
Enum ParseName(const std::string& text) {
    const auto value = ParseEnum<Enum>(text);
    // A value that parses but is not declared in the enum is refused as well.
    if (value && IsDeclared(*value)) return *value;
    throw FormatException("\"" + text + "\" is no " + TypeName<Enum>() + ".");
}

// Variables, scores and events differ only in the name of their id field, so that field is passed
// as a member pointer on both sides. The enum to parse is taken from the item's own Type.
template <class Edited, class Packed, class Key>
void ReadAll(std::vector<std::shared_ptr<Edited>>& items, Key Edited::* id, const std::vector<Packed>& allPacked,
             Key Packed::* packedId) {
    for (const Packed& packed : allPacked) {
        auto& item = items.emplace_back(std::make_shared<Edited>());
        item->Type = ParseName<decltype(item->Type)>(packed.Type);
        (*item).*id = packed.*packedId;
        item->Name = packed.Name;
    }
}
template <class Edited, class Packed, class Key>
void WriteAll(const std::vector<std::shared_ptr<Edited>>& items, Key Edited::* id, std::vector<Packed>& allPacked) {
    // Filled by position, so the packed records have to declare id, name and type in this order.
    for (const auto& item : items) allPacked.push_back({(*item).*id, item->Name, EnumName(item->Type)});
}

// The object type has to be read first, since it decides what the appearance text means: the name
// of an AreaAppearanceType for an area, a whole number for a prop.
std::shared_ptr<IPlayStockEdited> ReadStockAppearance(const PlayPropStockPacked& packed) {
    if (ParseName<PlayStockType>(packed.ObjectType) == PlayStockType::Area) {
        auto area = std::make_shared<PlayStockAreaEdited>();
        area->AppearanceType = ParseName<AreaAppearanceType>(packed.ObjectAppearance);
        return area;
    }
    const auto appearance = ParseInt(packed.ObjectAppearance);
    if (!appearance) throw FormatException("\"" + packed.ObjectAppearance + "\" is no appearance.");
    auto prop = std::make_shared<PlayStockPropEdited>();
    prop->AppearanceKey = PlayPropAppearanceKey(*appearance);
    return prop;
}

PlayRuleSetEdited ReadRuleSet(const std::optional<PlayRuleSetPacked>& packed) {
    // A record without a rule set is accepted and gives an empty one.
    return packed ? PlayRuleSetEdited(*packed) : PlayRuleSetEdited();
}

}

PlayPropStockPacked IPlayStockEdited::Serialize() const {
    return {StockId, Name, EnumName(Type()), Appearance(), RuleSet.Serialize()};
}

std::shared_ptr<IPlayStockEdited> IPlayStockEdited::Parse(const PlayPropStockPacked& packed) {
    auto stock = ReadStockAppearance(packed);
    stock->StockId = packed.StockId;
    stock->Name = packed.Name;
    stock->RuleSet = ReadRuleSet(packed.RuleSet);
    return stock;
}

PlaySceneEdited::PlaySceneEdited(const PlayScenePacked& packed) : RuleSet(ReadRuleSet(packed.RuleSet)) {
    for (const auto& stock : packed.Stocks) Stocks.push_back(IPlayStockEdited::Parse(stock));
    // Each instance is copied into an object of its own, so edits do not reach the packed record
    // it came from.
    for (const auto& instance : packed.Instances)
        Instances.push_back(std::make_shared<PlayPropInstancePacked>(instance));
}

PlayScenePacked PlaySceneEdited::Serialize() const {
    PlayScenePacked packed{.RuleSet = RuleSet.Serialize()};
    for (const auto& stock : Stocks) packed.Stocks.push_back(stock->Serialize());
    for (const auto& instance : Instances) packed.Instances.push_back(*instance);
    return packed;
}

// The scene's list keeps ownership. The pointer must not be used after the stock has left it.
IPlayStockEdited* PlaySceneEdited::FindStock(PlayStockKey key) const {
    const auto* found = TryGet(Stocks, [&](const auto& stock) { return stock->StockId == key; });
    return found ? found->get() : nullptr;
}

PlayStockKey PlaySceneEdited::NextStockId() const { return NextId(Stocks, &IPlayStockEdited::StockId); }
PlayInstanceKey PlaySceneEdited::NextInstanceId() const {
    // Starts at 1, unlike stock ids: the first instance in an empty scene gets 1, the first stock
    // 0.
    return NextId(Instances, &PlayPropInstancePacked::InstanceId, 1);
}
// Counts among copies of the same stock only. With copies named 0 and 3 the next is 4, as gaps are
// not filled, and the first copy of a stock gets 0.
int PlaySceneEdited::NextInstanceName(PlayStockKey stock) const {
    int next = 0;
    for (const auto& instance : Instances) {
        if (instance->StockId == stock) next = std::max(next, instance->Name + 1);
    }
    return next;
}

void PlaySceneEdited::RestoreConstants() {
    RuleSet.RestoreConstants(*this);
    for (const auto& stock : Stocks) stock->RuleSet.RestoreConstants(*this);
    for (const auto& instance : Instances) {
        const IPlayStockEdited* stock = FindStock(instance->StockId);
        // Instances hold their constants packed. They are unpacked into a temporary rule set so
        // that the same RestoreConstants can run on them, and are packed again afterwards.
        PlayRuleSetEdited own;
        for (const auto& constant : PlayRuleConstantRepo(instance->Constants)) {
            const auto original = stock ? stock->RuleSet.Constants.Find(constant->ConstId) : nullptr;
            // An override stays only while the stock has a constant with that id and type. If id 2
            // was a number and now belongs to a text, the old number is dropped rather than put
            // into the text. An instance whose stock is gone loses all its overrides.
            if (original && original->Type == constant->Type) own.Constants.Add(constant);
        }
        own.RestoreConstants(*this);
        instance->Constants = own.Constants.Serialize();
    }
}

// An exception from any scene or list leaves the constructor, so no half-read map comes out of it.
PlayMapEdited::PlayMapEdited(const PlayMapPacked& packed, const PlaySettingProperties& properties)
    : Rect(CChunkRect::MinMax(CChunk2(packed.MinChunk2), CChunk2(packed.MaxChunk2))),
      Settings(packed.Settings, properties) {
    for (const auto& scene : packed.Scenes) Scenes.push_back(std::make_shared<PlaySceneEdited>(scene));
    ReadAll(GlobalVariables, &PlayGlobalVariableEdited::VariableId, packed.GlobalVariables,
            &PlayRuleGlobalVariablePacked::VariableId);
    ReadAll(PlayerScores, &PlayPlayerScoreEdited::ScoreId, packed.PlayerScores, &PlayRulePlayerScorePacked::ScoreId);
    ReadAll(Events, &PlayEventEdited::EventId, packed.Events, &PlayRuleEventPacked::EventId);
}

PlayMapEdited PlayMapEdited::New() {
    PlayMapEdited map;
    map.Scenes.push_back(std::make_shared<PlaySceneEdited>());
    return map;
}

PlayMapPacked PlayMapEdited::Serialize() const {
    PlayMapPacked packed{
        .MinChunk2 = Rect.Min.Untype(), .MaxChunk2 = Rect.Max().Untype(), .Settings = Settings.Serialize()};
    for (const auto& scene : Scenes) packed.Scenes.push_back(scene->Serialize());
    WriteAll(GlobalVariables, &PlayGlobalVariableEdited::VariableId, packed.GlobalVariables);
    WriteAll(PlayerScores, &PlayPlayerScoreEdited::ScoreId, packed.PlayerScores);
    WriteAll(Events, &PlayEventEdited::EventId, packed.Events);
    return packed;
}

GlobalVariableKey PlayMapEdited::NextVariableId() const {
    return NextId(GlobalVariables, &PlayGlobalVariableEdited::VariableId);
}
PlayerScoreKey PlayMapEdited::NextScoreId() const { return NextId(PlayerScores, &PlayPlayerScoreEdited::ScoreId); }
PlayEventKey PlayMapEdited::NextEventId() const { return NextId(Events, &PlayEventEdited::EventId); }

// The index has to be that of an existing scene, as nothing checks it here. The scene is erased
// first, so the loop visits only those that remain. They are told the index from before the
// removal: after deleting 1 of three scenes, the former scene 2 stands at 1.
void PlayMapEdited::DeleteScene(int index) {
    Scenes.erase(Scenes.begin() + index);
    for (const auto& scene : Scenes) {
        scene->RuleSet.ForgetScene(index);
        for (const auto& stock : scene->Stocks) stock->RuleSet.ForgetScene(index);
    }
}

// Covers the rule sets of scenes and of their stocks. It passes the whole map, because variables,
// scores and events belong to the map and not to a scene.
void PlayMapEdited::Restore() {
    for (const auto& scene : Scenes) {
        scene->RuleSet.Restore(*this);
        for (const auto& stock : scene->Stocks) stock->RuleSet.Restore(*this);
    }
}

}
