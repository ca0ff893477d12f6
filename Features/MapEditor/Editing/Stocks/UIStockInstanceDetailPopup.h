/*
 * Declares the popup for one placed instance, which works on its own set of constants and saves it
 * in OnDestroy.
 */
#pragma once

#include <memory>

#include "Engine/Interface/UIText.h"
#include "Features/MapEditor/Editing/Fwd.h"
#include "Features/MultiPlay/Model/Constants/PlayRuleConstantRepo.h"

namespace Nimb::Base {
struct PlayPropInstancePacked;
}

namespace Nimb::Game {

// The values of one placed thing, where they differ from those of its kind.
class UIStockInstanceDetailPopup : public Component {
public:
    void LoadContent(std::shared_ptr<Base::PlayPropInstancePacked> instance, std::shared_ptr<IPlayStockEdited> stock,
                     const std::shared_ptr<PlaySceneEdited>& scene);

    void OnDestroy() override;
    static void Describe(ComponentRecord<UIStockInstanceDetailPopup>& record);

private:
    Handle<UIText> _instanceName;
    Handle<UIPlayRuleConstantList> _constantList;
    // Read in LoadContent to fill the handle below. OnDestroy uses only that handle.
    SignalBus* _signalBus = nullptr;
    Handle<SignalBus> _signals;
    std::shared_ptr<Base::PlayPropInstancePacked> _instance;
    std::shared_ptr<IPlayStockEdited> _stock;
    // Stock values with the instance's over them: where the stock has 5 and the instance 8, it
    // holds 8.
    PlayRuleConstantRepo _constantRepo;
};

}
