#pragma once

#include <optional>
#include <span>

#include "Engine/Interface/UIText.h"
#include "Framework/Widgets/Costumes/UICostumeItemCellPresenter.h"

// What the rows of the list of costumes show.
namespace Nimb::Framework {

class UICostumePartTitlePresenter : public Component {
public:
    virtual void LoadContents(PipoFashionPartType part);
    static void Describe(ComponentRecord<UICostumePartTitlePresenter>& record);

private:
    Handle<UIText> _partTitleText;
    const TextRepo* _textRepo = nullptr;
};

// How the list shows its costumes at the moment.
struct CostumeItemMarks {
    std::span<const CostumeItemKey> Selected;
    std::optional<PipoFashionKey> HairColor;
    std::optional<CostumeItemKey> Focus;
};

class UICostumeItemGroupCellPresenter : public Component {
public:
    void Init(const std::function<void(CostumeItemKey)>& onClick);
    virtual void LoadContents(const std::vector<CostumeItemKey>& keys, const CostumeItemMarks& marks);
    void LoadContents_Empty();
    static void Describe(ComponentRecord<UICostumeItemGroupCellPresenter>& record);

protected:
    using Cell = std::pair<CostumeItemKey, Handle<UICostumeItemCellPresenter>>;
    const std::vector<Cell>& Cells() const { return _cells; }

private:
    std::vector<Handle<UICostumeItemCellPresenter>> _costumeItemCellList;
    // Has a state for each number of costumes.
    Handle<SimpleFSMController> _cellCountFSMController;
    std::vector<Cell> _cells;
};

}
