/*
 * Gives the tests of pipelines a container with a clock, texts, tables and one player, and the
 * means to write views as JSON. Member order matters: the initializer of display calls
 * BindRecords, which binds signals, tables and records before the constructor's body adds the
 * other services and the pipelines. A test then makes a view with AddView and Show, connects it
 * through Pipelines, changes display or the clock, and reads the outcome with TextOf.
 */
#pragma once

#include "Base/Time/Clock.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/Tests/TablesOfTest.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Pipeline/PipelineInstaller.h"
#include "Framework/Pipeline/Sources/PlayerValues.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/RecordCollection.h"

namespace Nimb::Framework {

// Answers with fixed, simple numbers, so that expected values can be worked out by hand.
struct PlayerOfTest : IVeskMasterLevels, ITimeCurrencyStateCalculator, IResidenceBlockPieceSupplyCalculator {
    // Nonzero for level 7 alone, the master level given in BindRecords, so a 30 in a result shows
    // that this method was asked.
    float GetCurrentExpRatio100(Level level) const override { return level == Level(7) ? 30 : 0; }
    // A level spans 101 exp, so the remainder runs from 0 to 100 and a level can be seen quite
    // full: 605 is level 5 at 100, 606 is level 6 at 0.
    float GetExpRatio100(Level, VeskMasterExp exp) const override { return static_cast<float>(exp.GetValue() % 101); }
    // A hundred for each.
    Level GetLevelFromExp(VeskMasterExp exp) const override { return Level(static_cast<int>(exp.GetValue() / 101)); }
    Level GetMaxLevel() const override { return Level(9); }
    TimeCurrencyState Summary(TimeCurrencyType type) const override { return {type, 1200}; }
    // The period reaches half a second to either side, so now lies within it whatever the clock
    // says.
    ResidenceBlockPieceSupplySummary Summarize(UtcTime now) const override {
        return {now - Milliseconds(500), now + Milliseconds(500), 77};
    }
};

struct TextsOfTest : ITextProvider {
    // Finds a text for every key. The key stays readable and the first argument goes into the gap,
    // as in "<$a 3>".
    std::optional<std::string> TryGet(const TextKey& key) const override { return "<" + key.Text() + " {0}>"; }
    void Clear() override {}
};

// A scene with a player. Views are written as authors write them.
class PipelineTest : public FrameTest {
protected:
    PipelineTest() {
        // Refers to the clock of the fixture: a test that sets clock.Time moves the time for the
        // pipes as well.
        container.BindSingle<IClock>(clock);
        container.BindSingle(texts);
        container.BindSingle<IVeskMasterLevels>(player);
        container.BindSingle<ITimeCurrencyStateCalculator>(player);
        container.BindSingle<IResidenceBlockPieceSupplyCalculator>(player);
        PipelineInstaller::InstallBindings(container);
    }
    // A template's copy with these pipelines on its root, and with two texts under it.
    PipelineDefComponent& AddView(const std::string& pipelines, const std::string& more = "") {
        // Several pipelines are joined by commas. What is given in more is pasted before the child
        // A, so it must end with a comma of its own.
        SceneObject& original = ReadTemplate("View",
                                             R"({"components": {"PipelineDefComponent": {"_pipelineDefs": [)" +
                                                 pipelines + R"(]}}, "children": {)" + more +
                                                 R"("A": {"components": {"UIText": {}}},
                                                    "B": {"components": {"UIText": {}}}}})",
                                             [](std::string_view, const WantedObject&) { return nullptr; });
        // Goes through the container, so that the components of the copy get the services bound
        // there.
        SceneObject& copy = Templates::Instantiate(original, nullptr, container);
        // Leaves the copy as the only view, so a search or a change cannot hit the template by
        // mistake.
        DestroyImmediate(&original);
        return *copy.GetComponent<PipelineDefComponent>();
    }
    // Pipelines that show the value of a plug as the text of A and B.
    static std::string Show(const std::string& plug, const std::string& processors = "",
                            const std::string& action = R"("type": "SetTextActionDef", "Text": "A")") {
        // Processors are whole JSON objects separated by commas, whereas the action is given
        // without its braces, which are added here.
        return R"({"Plug": {"type": ")" + plug + R"("}, "Processors": [)" + processors + R"(], "Action": {)" + action +
               "}}";
    }
    static const std::string& TextOf(const Component& view, const std::string& name = "A") {
        return view.GetTransform().Find(name)->Owner().GetComponent<UIText>()->Text;
    }
    DisplayRecordValue& BindRecords() {
        GlobalSignalInstaller::DeclareSignals(signals);
        // Has to be filled in before the tables are installed on the next lines.
        tables.Settings = R"([{"CleanRobotMaxCount":3}])";
        container.BindSingle(signals);
        TableInstaller::InstallBindings(container, tables);
        // Mira has the id "me". Her own level is left empty and shows as 0; the 7 is her master
        // level.
        RecordCollection records{.User = UserRecord(Mid("me"), "Mira", {}, {}, Level(7))};
        records.Wallet.BlockPiece = {30, 4};
        RecordCollectionInstaller::InstallBindings(container, std::move(records));
        return container.Resolve<DisplayRecordValue>();
    }

    FixedClock clock{UtcTime(10'000)};
    SignalBus signals;
    TextRepo texts{std::make_unique<TextsOfTest>()};
    TablesOfTest tables;
    PlayerOfTest player;
    // Declared after the services it refers to, so it is destroyed before them.
    Container container;
    // Must stay below signals, tables and container. Members are initialized in the order of their
    // declaration, and BindRecords uses all three.
    DisplayRecordValue& display = BindRecords();
    IPipelineSystemFactory& Pipelines() { return container.Resolve<IPipelineSystemFactory>(); }
};

}
