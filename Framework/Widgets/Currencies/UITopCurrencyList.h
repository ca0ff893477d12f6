/*
 * Declares the row of currencies and the slots it is made of. The slots and the handles are
 * recorded fields, while the connection behaviour and the source come from Initialize. After that,
 * LoadContents and Purge enclose the time in which the row is connected, and the Update methods
 * change what is seen in between.
 */
#pragma once

#include "Base/Types/ShopTypes.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Framework/Pipeline/Connecting/PlugConnectBehaviour.h"
#include "Framework/Pipeline/Sources/SourceBuilder.h"
#include "Framework/Widgets/Currencies/UISeasonCurrencyPresenter.h"

namespace Nimb::Framework {

enum class AddButtons { Hidden, Shown };

// What the player has of some currencies, side by side.
class UITopCurrencyList : public Component {
public:
    struct CurrencyElement {
        Handle<Engine::SceneObject> SceneObject;
        // A set of flags, compared bit by bit with the currencies to show.
        UICurrencyType CurrencyType = UICurrencyType::None;
        Handle<RectTransform> CurrencyIcon;
        // Where gains fly to.
        Handle<RectTransform> EffectTarget;
        // Empty for slots that have no add button.
        Handle<Engine::SceneObject> AddButtonRoot;

        static void Describe(Record<CurrencyElement>& record);
    };

    // Once.
    void Initialize(const IPipelineFactory& pipelineFactory, ISourceBuilder& sourceBuilder);
    void LoadContents(UICurrencyType currenciesToShow, Alignment childAlignment, AddButtons showAddButtons);
    void UpdateCurrenciesShow(UICurrencyType currenciesToShow);
    void UpdateAddButtonVisibility(AddButtons visible);
    // Only for rows that have this presenter, since the handle is used directly. The same goes for
    // the costume mileage below.
    void SetSeasonBlockMileage(SeasonCurrencyKey key) { _seasonBlockMileagePresenter->LoadContents(key); }
    void SetSeasonCostumeMileage(SeasonCurrencyKey key) { _seasonCostumeMileagePresenter->LoadContents(key); }
    void Purge();

    const std::vector<CurrencyElement>& Elements() const { return _elements; }
    static void Describe(ComponentRecord<UITopCurrencyList>& record);

private:
    friend class CurrencySlotBuilder;

    Handle<HorizontalLayoutGroup> _layoutGroup;
    std::vector<CurrencyElement> _elements;
    Handle<PipelineDefComponent> _pipelineDef;
    Handle<RectTransform> _effectTargetRoot;
    Handle<UISeasonCurrencyPresenter> _seasonBlockMileagePresenter;
    Handle<UISeasonCurrencyPresenter> _seasonCostumeMileagePresenter;

    Handle<PlugConnectBehaviour> _plugConnectBehaviour;
    // Owned here because each LoadContents connects to this same source again.
    Owned<ISource> _source;
    AddButtons _showAddButtons = AddButtons::Shown;
};

}
