/*
 * Declares a cell that shows one variable, and the rows inside it that hold the values. The cell
 * copies its rows from a template, fills them from the storages and stays subscribed to changes of
 * its variable.
 */
#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"
#include "Features/MultiPlay/Screens/Variables/VariableInfo.h"

namespace Nimb::Game {

// A value, and whose it is.
class UIPlayMapVariableItemCellValue : public Component {
public:
    // For a value that belongs to nobody in particular. Hides the nickname.
    void LoadContents(const std::string& value) const;
    void LoadContents(const std::string& nickname, const std::string& value) const;
    static void Describe(ComponentRecord<UIPlayMapVariableItemCellValue>& record);

private:
    Handle<UIText> _nickname, _value;
};

// Follows one variable. As high as it has values.
class UIPlayMapVariableItemCell : public Component {
public:
    // May be called again with another variable, whose rows and subscription then take the place
    // of the earlier ones.
    void LoadContents(const VariableInfo& variableInfo);
    static void Describe(ComponentRecord<UIPlayMapVariableItemCell>& record);

private:
    void Follow();
    void MakeRows();
    void Refresh() const;
    std::string ValueOf(GlobalVariableKey key) const;
    std::string ValueOf(PlayerScoreKey key, const Mid& player) const;

    Handle<UIText> _name;
    Handle<RectTransform> _root;
    // The template for the rows, which also gives their height. It is not one of _valueCells and
    // gets no value.
    Handle<UIPlayMapVariableItemCellValue> _valueCell;
    const PlayMapPlayerInfoStorage* _playerInfoStorage = nullptr;
    PlayMapGlobalVariableStorage* _globalVariableStorage = nullptr;
    PlayMapPlayerVariableStorage* _playMapPlayerVariableStorage = nullptr;
    VariableInfo _variableInfo;
    // From top to bottom. Holds as many rows as were ever needed at once, and those beyond the
    // present count are inactive.
    std::vector<Handle<UIPlayMapVariableItemCellValue>> _valueCells;
    // A single subscription, since a cell follows one variable at a time.
    Subscription _changes;
};

}
