#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Base/Time/Clock.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Core/Log.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Pipeline/PipelineInstaller.h"
#include "Framework/Pipeline/Services/PlayerValues.h"
#include "Framework/System/Signals/GlobalSignals.h"

namespace Nimb::Framework {

struct PlayerOfTest : IPlayerRecords,
                      IVeskMasterLevels,
                      ITimeCurrencyStateCalculator,
                      IResidenceBlockPieceSupplyCalculator {
    std::string UserName() const override { return Name; }
    Level VeskMasterLevel() const override { return Level(7); }
    BlockPieceAmount BlockPiece() const override { return {30, 4}; }
    float GetCurrentExpRatio100(Level level) const override { return level == Level(7) ? 30 : 0; }
    float GetExpRatio100(Level, VeskMasterExp exp) const override { return static_cast<float>(exp.GetValue() % 101); }
    // A hundred for each.
    Level GetLevelFromExp(VeskMasterExp exp) const override { return Level(static_cast<int>(exp.GetValue() / 101)); }
    Level GetMaxLevel() const override { return Level(9); }
    TimeCurrencyState Summary(TimeCurrencyType type) const override { return {type, 1200}; }
    ResidenceBlockPieceSupplySummary Summarize(UtcTime now) const override {
        return {now - Milliseconds(500), now + Milliseconds(500), 77};
    }

    std::string Name = "Mira";
};

struct TextsOfTest : ITextProvider {
    std::optional<std::string> TryGet(const TextKey& key) const override { return "<" + key.Text() + " {0}>"; }
    void Clear() override {}
};

// A scene with a player. Views are written as authors write them.
class PipelineTest : public testing::Test {
protected:
    PipelineTest() {
        signals.Declare<UIUserNameChangeSignal>(WithoutSubscriber::IsSilent);
        settings.CleanRobotMaxCount = 3;
        container.BindSingle<IClock>(clock);
        container.BindSingle(signals);
        container.BindSingle(display);
        container.BindSingle(settings);
        container.BindSingle(texts);
        container.BindSingle(timeCurrencies);
        container.BindSingle<IPlayerRecords>(player);
        container.BindSingle<IVeskMasterLevels>(player);
        container.BindSingle<ITimeCurrencyStateCalculator>(player);
        container.BindSingle<IResidenceBlockPieceSupplyCalculator>(player);
        PipelineInstaller::InstallBindings(container);
    }
    void TearDown() override { FrameLoop::Shutdown(); }

    // A template's copy with these pipelines on its root, and with two texts under it.
    PipelineDefComponent& AddView(const std::string& pipelines, const std::string& more = "") {
        SceneObject& original = ReadTemplate("View",
                                             R"({"components": {"PipelineDefComponent": {"_pipelineDefs": [)" +
                                                 pipelines + R"(]}}, "children": {)" + more +
                                                 R"("A": {"components": {"UIText": {}}},
                                                    "B": {"components": {"UIText": {}}}}})",
                                             [](std::string_view, const WantedObject&) { return nullptr; });
        SceneObject& copy = Templates::Instantiate(original, nullptr, container);
        DestroyImmediate(&original);
        return *copy.GetComponent<PipelineDefComponent>();
    }
    // Pipelines that show the value of a plug as the text of A and B.
    static std::string Show(const std::string& plug, const std::string& processors = "",
                            const std::string& action = R"("type": "SetTextActionDef", "Text": "A")") {
        return R"({"Plug": {"type": ")" + plug + R"("}, "Processors": [)" + processors + R"(], "Action": {)" + action +
               "}}";
    }
    static const std::string& TextOf(const Component& view, const std::string& name = "A") {
        return view.GetTransform().Find(name)->Owner().GetComponent<UIText>()->Text;
    }
    static void Frames(int count) {
        while (count-- > 0) FrameLoop::Run(0.1f);
    }
    std::string TakeLog() { return std::exchange(lines, {}); }

    FixedClock clock{UtcTime(10'000)};
    SignalBus signals;
    DisplayRecordValue display;
    GeneralSettings settings;
    TextRepo texts{std::make_unique<TextsOfTest>()};
    TimeCurrencyTable timeCurrencies{{}};
    PlayerOfTest player;
    Container container;
    IPipelineSystemFactory& Pipelines() { return container.Resolve<IPipelineSystemFactory>(); }
    std::string lines;
    Log::Listener listener{[this](const LogLine& line) { lines += line.Text + "\n"; }};
};

}
