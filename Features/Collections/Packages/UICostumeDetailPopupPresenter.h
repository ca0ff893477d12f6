#pragma once

#include <vector>

#include "Base/Types/PipoTypes.h"
#include "Engine/Interface/UIText.h"
#include "Features/Collections/Fwd.h"

namespace Nimb::Framework {
class UIContentsLoaderCostume;
}

namespace Nimb::Game {

// One costume of a list, through which the player pages.
class UICostumeDetailPopupPresenter : public Component {
public:
    void LoadContents(std::vector<CostumeItemKey> costumes, int selected);
    void OnClickPrevious() { Show(_selectedIndex - 1); }
    void OnClickNext() { Show(_selectedIndex + 1); }

    // Throws an ArgumentOutOfRangeException for the face, which no costume changes.
    static int StateIndexFromPart(PipoFashionPartType part);
    static void Describe(ComponentRecord<UICostumeDetailPopupPresenter>& record);

private:
    void Show(int index);

    Handle<Framework::UIContentsLoaderCostume> _contentsLoaderCostume;
    Handle<Framework::SimpleFSMController> _partController;
    // These may be missing.
    Handle<UIText> _nameText, _descText, _howToGetText, _partTypeText;
    Handle<SceneObject> _previousButtonGo, _nextButtonGo;
    const CostumeItemTable* _costumeItemTable = nullptr;
    const PipoFashionPartTable* _fashionPartTable = nullptr;
    const TextRepo* _textRepo = nullptr;

    std::vector<CostumeItemKey> _costumeItemList;
    int _selectedIndex = 0;
};

}
