#include "Samples/PlayerCard.h"

#include "Base/Time/Clock.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Interface/Controls.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Framework/Pipeline/PipelineInstaller.h"
#include "Framework/Pipeline/Services/PlayerValues.h"
#include "Framework/System/Signals/GlobalSignals.h"

namespace Nimb::Samples {

using namespace Framework;
using namespace Engine::Controls;

namespace {

constexpr const char* Pipelines = R"({"components": {"PipelineDefComponent": {"_pipelineDefs": [
    {"Plug": {"type": "MyUserNamePlugDef"},
     "Action": {"type": "SetTextActionDef", "Text": "Name"}},
    {"Plug": {"type": "UILevelChangePlugDef"},
     "Processors": [{"type": "ToStringProcessorDef"}, {"type": "StringFormatProcessorDef", "Format": "Level {0}"}],
     "Action": {"type": "SetTextActionDef", "Text": "Level"}},
    {"Plug": {"type": "CrystalChangePlugDef"},
     "Action": {"type": "SetCurrencyTextWithTweenActionDef", "Text": "Crystals/Amount"}},
    {"Plug": {"type": "CleanRobotCountStateChangePlugDef"},
     "Action": {"type": "SetTextActionDef", "Text": "Robots/Amount"}},
    {"Plug": {"type": "CleanRobotIsMaxPlugDef"},
     "Processors": [{"type": "NegationProcessorDef"}],
     "Action": {"type": "SetButtonInteractableActionDef", "Button": "Buttons/Build"}}]}}})";

struct NoTexts : Data::ITextProvider {
    std::optional<std::string> TryGet(const TextKey&) const override { return std::nullopt; }
    void Clear() override {}
};

// Stands for all that keeps the values of a real player.
class SamplePlayer : public Component,
                     public IPlayerRecords,
                     public ITimeCurrencyStateCalculator,
                     public IResidenceBlockPieceSupplyCalculator {
public:
    SamplePlayer() {
        _signals.Declare<UIUserNameChangeSignal>(WithoutSubscriber::IsSilent);
        _settings.CleanRobotMaxCount = 3;
        _display.Level.Set(Level(12));
        _display.Crystal.Set({1200, 0});
        _display.CleanRobotState.Set({1, 1});
        BindServices();
    }
    void Connect(const PipelineDefComponent& view) {
        _container.Resolve<IPipelineSystemFactory>().Build(view).Connect();
    }

    void CollectCrystals() { _display.Crystal.Set(_display.Crystal.Get() + CrystalAmount(750, 0)); }
    void BuildRobot() {
        const int total = _display.CleanRobotState.Get().Total + 1;
        _display.CleanRobotState.Set({total, total});
    }

    std::string UserName() const override { return "Mira Solberg"; }
    Level VeskMasterLevel() const override { return Level::One; }
    BlockPieceAmount BlockPiece() const override { return {}; }
    TimeCurrencyState Summary(TimeCurrencyType type) const override { return {type, 0}; }
    ResidenceBlockPieceSupplySummary Summarize(UtcTime now) const override { return {now, now, 0}; }

private:
    void BindServices() {
        _container.BindSingle<IClock>(_clock);
        _container.BindSingle(_signals);
        _container.BindSingle(_settings);
        _container.BindSingle(_display);
        _container.BindSingle(_texts);
        _container.BindSingle(_timeCurrencies);
        _container.BindSingle<IPlayerRecords>(*this);
        _container.BindSingle<ITimeCurrencyStateCalculator>(*this);
        _container.BindSingle<IResidenceBlockPieceSupplyCalculator>(*this);
        PipelineInstaller::InstallBindings(_container);
    }

    Clock _clock;
    SignalBus _signals;
    GeneralSettings _settings;
    DisplayRecordValue _display;
    TextRepo _texts{std::make_unique<NoTexts>()};
    TimeCurrencyTable _timeCurrencies{{}};
    Container _container;
};

void AddAmount(const std::string& name, Transform& parent) {
    HorizontalLayoutGroup& row = AddRow(name, parent);
    row.ExpandWidth = true;
    AddText("Label", row.GetTransform(), name);
    AddText("Amount", row.GetTransform(), "").Style.Alignment = Alignment::MiddleRight;
}

}

void AddPlayerCard(Transform& parent) {
    Transform& card = AddPanel("PlayerCard", parent).GetTransform();
    AddText("Name", card, "", TextRole::Large);
    AddText("Level", card, "", TextRole::Small);
    AddAmount("Crystals", card);
    AddAmount("Robots", card);
    HorizontalLayoutGroup& buttons = AddRow("Buttons", card);
    buttons.ExpandWidth = true;
    auto& player = card.Owner().AddComponent<SamplePlayer>();
    AddButton("Collect", buttons.GetTransform(), "Collect").OnClick.AddListener(player, &SamplePlayer::CollectCrystals);
    AddButton("Build", buttons.GetTransform(), "Build a robot").OnClick.AddListener(player, &SamplePlayer::BuildRobot);
    ChangeTemplate(card.Owner(), Pipelines, [](std::string_view, const WantedObject&) { return nullptr; });
    player.Connect(*card.Owner().GetComponent<PipelineDefComponent>());
}

}
