/*
 * Plays reward and spending effects in endless loops for two screens. Each screen prepares its
 * objects and bindings first and then calls Begin, which adds a component through the container of
 * the active scene. That component starts a coroutine in OnStart: Shopping plays four effects
 * every two seconds, Building raises two totals every second, until it is no longer alive.
 */
#include "Base/Geometry/CameraTranslator.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Previews/Rewards/UIConstructRewardGainGreenEssencePresenter.h"
#include "Game/Previews/Rewards/UIConstructRewardGainVeskMasterExpPresenter.h"
#include "Game/Previews/Spending/SpendEffectPlayers.h"
#include "Samples/GameScreens.h"

// What floats up when something is paid, gained or built.
namespace Nimb::Samples {

using namespace Game;

namespace {

class Shopping : public Component {
public:
    void OnStart() override { ShopAsync(); }
    static void Describe(ComponentRecord<Shopping>& record) {
        using Self = Shopping;
        record.Injects<&Self::_items, &Self::_blocks, &Self::_blockTable>();
    }

private:
    Task<> ShopAsync() {
        // Read once, so the effects stay around the place where the component started.
        const Vector3 middle = GetTransform().Position();
        while (IsAlive()) {
            _items->Play(ItemCurrencyType::BlockPiece, 1'240'000, {middle.x - 300, middle.y},
                         SpendItemEffectType::Spend);
            _items->Play(ItemCurrencyType::GreenEssence, 350, {middle.x, middle.y}, SpendItemEffectType::Acquire);
            _items->Play(3, {middle.x, middle.y - 150}, SpendItemEffectType::Acquire);
            _blocks->Play((*_blockTable)[BlockKey(229)], 1, {middle.x + 300, middle.y});
            co_await Delay(2);
        }
    }

    // Filled by injection through Describe, before ShopAsync uses them.
    const SpendItemEffectPlayer* _items = nullptr;
    const SpendSpecialBlockEffectPlayer* _blocks = nullptr;
    const Data::BlockDetailTable* _blockTable = nullptr;
};

class Building : public Component {
public:
    void OnStart() override { BuildAsync(); }
    static void Describe(ComponentRecord<Building>&) {}

private:
    Task<> BuildAsync() {
        // Both presenters have to sit at or below the object that carries this component.
        auto& essence = *GetComponentInChildren<UIConstructRewardGainGreenEssencePresenter>();
        auto& exp = *GetComponentInChildren<UIConstructRewardGainVeskMasterExpPresenter>();
        BlockPiece worth(120);
        essence.LoadContents(worth);
        exp.LoadContents(worth);
        for (int block = 1; IsAlive(); ++block) {
            // The presenters get the new total and not the gain: 120 grows to 160, 240 and 360.
            worth += BlockPiece(block * 40);
            essence.UpdateTotalAmount(worth);
            exp.UpdateTotalAmount(worth);
            co_await Delay(1);
        }
    }
};

template <class T>
void Begin(SceneObject& object) {
    InstantiateComponent2<T>(Scenes::Active().GetContainer(), object);
}

const RegisterGameScreens spending("spending", [](Container& container) {
    auto& camera = SceneObject::Create<Camera>("WorldCamera");
    // The camera only serves the translator and draws nothing.
    camera.SetEnabled(false);
    container.BindValue(CameraTranslator(camera, camera));
    Framework::MainSceneParts::InstallPart("Spending", container);
    // Comes after the bindings, as Shopping is injected when it is made.
    Begin<Shopping>(container.Resolve<Framework::UILayerManager>()[Framework::UILayerType::Effect].Owner());
});

const RegisterGameScreens building("building-rewards", [](Container& container) {
    const SceneObject& original = *AssetCatalog::Instance().Load<SceneObject>("UIConstructRewards");
    const auto& layers = container.Resolve<Framework::UILayerManager>();
    // Building goes on the root of the instantiated rewards, where it finds the presenters among
    // the children.
    Begin<Building>(Templates::Instantiate(original, &layers[Framework::UILayerType::Panel], container));
});

}

}
