/*
 * Sets up what widget tests need around a widget: table rows, fake services, timer texts and a
 * fixture that binds them to the container. Tests steer the widgets through the fields of the
 * shop, the fixed clock and the displayed records. Records and tables are bound while the members
 * are initialised, the services and installers in the constructor body after that. AddWidget then
 * builds a widget from its own description and gives it these bindings.
 */
#pragma once

#include "Base/Time/Calendar.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/Tests/TablesOfTest.h"
#include "Data/Texts/TimeSpanFormatter.h"
#include "Engine/DefaultScreens/ScreenBuilder.h"
#include "Framework/Pipeline/PipelineInstaller.h"
#include "Framework/Pipeline/Sources/PlayerValues.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Framework/Widgets/PlayerServices.h"
#include "Framework/Widgets/Previews/IBlockTemplateLoader.h"
#include "Framework/Widgets/Previews/PipoServices.h"
#include "Framework/Widgets/WidgetInstaller.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/RecordCollection.h"

namespace Nimb::Framework {

// Tables with prices, currencies and a building as well.
struct ShopTables : TablesOfTest {
    ShopTables() {
        Rows["Residence_Building"] = R"([{"BuildingKey":"rCottage","Name":"Cottage"}])";
        Rows["ItemTable_Currency"] = R"([{"Key":"Crystal","Name":"Crystal","Desc":"Shines"}])";
        Rows["ItemTable_TimeCurrency"] = R"([{"Key":"MultiPlayToken","MaxCount":5}])";
        // Two rows are enough for a price that falls to nothing: no time left costs 0 crystals,
        // and 60 s cost 5.
        Rows["TimePurchase_Data"] = R"([{"TimeRangeSec":0,"PriceCrystal":0},{"TimeRangeSec":60,"PriceCrystal":5}])";
    }
};

// What widgets ask besides the records.
struct ShopOfTest : Object,
                    ISeasonCurrencyService,
                    IItemIconRepo,
                    ITimeCurrencyStateCalculator,
                    IResidenceBlockPieceSupplyCalculator,
                    IBlockTemplateLoader,
                    IPipoAppearanceServiceCollection {
    bool IsAvailable(SeasonCurrencyKey) const override { return IsSeason; }
    ObservableValue<std::int64_t>& GetDisplayedAmount(SeasonCurrencyKey) override { return SeasonAmount; }
    // Goes through Load, so icons asked for either way end up in AskedIcons.
    Task<Sprite*> LoadAsync(const ItemKey& key) override { return Task<Sprite*>::FromResult(Load(key)); }
    Sprite* Load(const ItemKey& key) override {
        // Notes the key and returns no sprite, so tests can check which icon was wanted without
        // having any image.
        AskedIcons.push_back(key);
        return nullptr;
    }
    // Fullness and recharge time come from the fields below at each call, so a test can change
    // them while a widget is shown.
    TimeCurrencyState Summary(TimeCurrencyType type) const override { return {type, 2, IsTokenFull, NextRechargeTime}; }
    ResidenceBlockPieceSupplySummary Summarize(UtcTime) const override { return {}; }
    std::optional<MeshAndMaterial> TryLoadSimple(BlockKey) override { return std::nullopt; }
    PipoAppearance GenerateOnlyOnePartsAppearance(CostumeItemKey, std::optional<PipoFashionKey>) const override {
        return {};
    }
    void ApplyAppearance(IPipoBaseSkeleton&, const PipoAppearance&) const override {}

    bool IsSeason = true;
    // Observable, so widgets that watch it learn of a change by themselves, unlike the plain
    // fields around it.
    ObservableValue<std::int64_t> SeasonAmount{std::int64_t{1200}};
    std::vector<ItemKey> AskedIcons;
    bool IsTokenFull = false;
    UtcTime NextRechargeTime;
};

// Writes durations as 1:02:03.
struct LayoutsOfTest : TextsOfScreens {
    std::optional<std::string> TryGet(const TextKey& key) const override {
        // Keys with ".Term." get their text from the base class. Any other key gets the duration
        // format, so a timer shows its time whatever text it asks for.
        const bool isButton = key.Text().find(".Term.") != std::string::npos;
        return isButton ? TextsOfScreens::TryGet(key) : R"(h\:mm\:ss)";
    }
};

// Screens with all that widgets ask of the game.
class ShopTest : public ScreensTest {
protected:
    // The one shop is bound under each service that it stands for, so a field set by a test is
    // seen through all of them.
    ShopTest() {
        container.BindSingle<IClock>(clock);
        container.BindSingle<Calendar>();
        container.BindSingle<ISeasonCurrencyService>(shop);
        container.BindSingle<IItemIconRepo>(shop);
        container.BindSingle<ITimeCurrencyStateCalculator>(shop);
        container.BindSingle<IResidenceBlockPieceSupplyCalculator>(shop);
        container.BindSingle<IBlockTemplateLoader>(shop);
        container.BindSingle<IPipoAppearanceServiceCollection>(shop);
        // Passed by reference, so the formatter reads the texts of this fixture instead of a copy.
        container.BindSingle<TimeSpanFormatter>().WithArguments(std::ref(layouts));
        JoinedTableInstaller::InstallBindings(container);
        PipelineInstaller::InstallBindings(container);
        WidgetInstaller::InstallBindings(container);
        // From here on the screen has its size.
        Frames(2);
    }

    // A rectangle in the middle of the screen.
    RectTransform& AddTarget(Vector2 position = {}, Vector2 pivot = {0.5f, 0.5f}) {
        auto& target = SceneObject::Create<RectTransform>("Target", &Get<UILayerManager>()[UILayerType::Marker]);
        target.SetSizeDelta({100, 60});
        target.SetPivot(pivot);
        target.SetAnchoredPosition(position);
        return target;
    }
    // A widget that fills its parts by itself, as default screens do.
    template <class T>
    T& AddWidget(const std::string& name) {
        // A screen entry of kind Part, made for this one component, lets its Describe decide which
        // objects are built. The lookup returns null for whatever is wanted.
        const ScreenEntry entry{name, ScreenKind::Part, &ComponentClass::Of<T>(), {}};
        const BuiltScreen built = BuildScreen(entry, [](std::string_view, const WantedObject&) { return nullptr; });
        // A fault in the description shows up here, before the test looks at any text.
        EXPECT_THAT(built.Faults, testing::IsEmpty());
        RectTransform& layer = Get<UILayerManager>()[UILayerType::Marker];
        // The built screen serves as a template: the copy goes into the layer and gets its
        // dependencies from the container.
        T& widget = *Templates::Instantiate(built.Root, &layer, container).template GetComponent<T>();
        // Removed at once, so that Find cannot meet the texts of the template next to those of the
        // copy.
        DestroyImmediate(&built.Root);
        return widget;
    }
    // A player who owns three crystals and seeds.
    DisplayRecordValue& BindRecords() {
        // Tables are bound before the records.
        TableInstaller::InstallBindings(container, tables);
        RecordCollection records{.User = UserRecord(Mid("me"), "Mira", {}, {}, Level(1))};
        records.Wallet.Crystal = {3, 0};
        records.FunctionalItemInventory.Set(FunctionalItemKey(7), 3);
        // The records are moved away here; tests change what is shown through the returned display
        // values.
        RecordCollectionInstaller::InstallBindings(container, std::move(records));
        return container.Resolve<DisplayRecordValue>();
    }
    // With all frames that this takes.
    void Pass(Milliseconds time) {
        // The clock moves first, so that the frames after it already see the new time.
        clock.Time = clock.Time + time;
        Frames(2);
    }

    // Stands still unless a test moves it, which keeps remaining times exact.
    FixedClock clock{UtcTime(1'700'000'000'000)};
    TextRepo layouts{std::make_unique<LayoutsOfTest>()};
    ShopTables tables;
    ShopOfTest shop;
    // Its initialiser calls BindRecords, which reads tables, so it has to stay declared below
    // them. Members are initialised in the order of declaration.
    DisplayRecordValue& display = BindRecords();
};

}
