#pragma once

#include <memory>
#include <string>

#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Rules/Fwd.h"
#include "Features/MapEditor/Rules/Prompts/SelectPopupOption.h"

namespace Nimb::Framework {
class Alert;
}

namespace Nimb::Game {

struct IPlayConstantInstance;
struct IPlayConstantStock;

// Shows the values of constants, and asks for others.
class ConstantEditor : public Object {
public:
    ConstantEditor(PlayMapNameInputPopupOpener& inputPopupOpener, SelectPopupOpener& selectPopupOpener,
                   StockSelectionPopupOpener& stockSelectionPopupOpener, const TextRepo& textRepo,
                   Framework::Alert& alert)
        : _inputPopupOpener(inputPopupOpener),
          _selectPopupOpener(selectPopupOpener),
          _stockSelectionPopupOpener(stockSelectionPopupOpener),
          _textRepo(textRepo),
          _alert(alert) {}

    // Empty for what was never chosen, or is gone.
    static std::string ValueOf(const IPlayConstant& constant, const PlaySceneEdited& scene);
    // Cancelled when the player does not answer. Stocks and their copies are those of the scene.
    Task<> EditAsync(std::shared_ptr<IPlayConstant> constant, std::shared_ptr<const PlaySceneEdited> scene);
    // The same for texts and numbers. False for all others, which are chosen.
    Task<bool> WriteAsync(std::shared_ptr<IPlayConstant> constant);
    Task<> RenameAsync(std::shared_ptr<IPlayConstant> constant);

private:
    Task<> ChooseStockAsync(IPlayConstantStock& constant, const PlaySceneEdited& scene);
    Task<> ChooseInstanceAsync(IPlayConstantInstance& constant, const PlaySceneEdited& scene);
    // Tells the player when there is nothing to choose from, and is cancelled then.
    template <class Key>
    Task<Key> ChooseAsync(const IPlayConstantStock& constant, std::vector<SelectPopupOption<Key>> options,
                          std::optional<Key> last);

    PlayMapNameInputPopupOpener& _inputPopupOpener;
    SelectPopupOpener& _selectPopupOpener;
    StockSelectionPopupOpener& _stockSelectionPopupOpener;
    const TextRepo& _textRepo;
    Framework::Alert& _alert;
};

}
