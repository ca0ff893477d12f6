/*
 * Fills a cell with one variable and redraws it when its value changes. LoadContents stores the
 * variable, subscribes to the matching event, lays out the rows and writes the values, in that
 * order. A global variable takes one row without a name, and a player's score or switch takes a
 * row for each player. Cells are reused, so each step has to replace what an earlier variable left
 * behind.
 */
#include "Features/MultiPlay/Screens/Variables/UIPlayMapVariableItemCell.h"

#include <algorithm>

#include "Data/Texts/RichTextHelper.h"
#include "Engine/Objects/Templates.h"
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIPlayMapVariableItemCellValue> registeredUIPlayMapVariableItemCellValue;
const RegisterComponent<UIPlayMapVariableItemCell> registeredUIPlayMapVariableItemCell;

std::string ToText(bool value) { return value ? "True" : "False"; }

}

void UIPlayMapVariableItemCellValue::LoadContents(const std::string& value) const {
    // The row may have shown a player before, so the nickname is switched off and not just left
    // alone.
    _nickname->Owner().SetActive(false);
    _value->Text = value;
}

void UIPlayMapVariableItemCellValue::LoadContents(const std::string& nickname, const std::string& value) const {
    _nickname->Owner().SetActive(true);
    // Markup in a nickname is shown as characters and doesn't style the text.
    _nickname->Text = RichTextHelper::AsWritten(nickname);
    _value->Text = value;
}

void UIPlayMapVariableItemCellValue::Describe(ComponentRecord<UIPlayMapVariableItemCellValue>& record) {
    using Self = UIPlayMapVariableItemCellValue;
    record.Fields<&Self::_nickname, &Self::_value>();
}

void UIPlayMapVariableItemCell::LoadContents(const VariableInfo& variableInfo) {
    // Comes first, since the three calls below read the stored variable and not the argument.
    _variableInfo = variableInfo;
    _name->Text = RichTextHelper::AsWritten(variableInfo.Name);
    Follow();
    MakeRows();
    Refresh();
}

void UIPlayMapVariableItemCell::Follow() {
    const bool isNumber = _variableInfo.Type == PlayVariableType::Int;
    const auto refresh = [this](const auto& key) {
        // The variant compares the kind of key as well as its value, so global variable 1 is not
        // taken for player score 1.
        if (_variableInfo.Key == std::variant<GlobalVariableKey, PlayerScoreKey>(key)) Refresh();
    };
    if (std::holds_alternative<GlobalVariableKey>(_variableInfo.Key)) {
        // Copies refresh, which is a local and would be gone when the event comes.
        const auto follow = [=](GlobalVariableKey key, auto) { refresh(key); };
        // Assigning replaces the subscription for the variable shown before. The last parameter is
        // auto because numbers and switches come with different value types.
        _changes = isNumber ? _globalVariableStorage->OnGlobalScoreUpdate.Subscribe(follow)
                            : _globalVariableStorage->OnGlobalSwitchUpdate.Subscribe(follow);
    } else {
        const auto follow = [=](const Mid&, PlayerScoreKey key, auto) { refresh(key); };
        _changes = isNumber ? _playMapPlayerVariableStorage->OnPlayerScoreChange.Subscribe(follow)
                            : _playMapPlayerVariableStorage->OnPlayerSwitchChange.Subscribe(follow);
    }
}

// The cell may have shown another variable before.
void UIPlayMapVariableItemCell::MakeRows() {
    // At least one row, since a global variable is written to the first row even if no players are
    // listed.
    const std::size_t count = std::max<std::size_t>(_variableInfo.Players.size(), 1);
    // Rows are added but never removed. If a cell goes from five players to two, the loop below
    // hides the last three.
    while (_valueCells.size() < count) {
        _valueCells.emplace_back(
            Templates::Instantiate(_valueCell->Owner(), _root.Get()).GetComponent<UIPlayMapVariableItemCellValue>());
    }
    const float height = _valueCell->Owner().GetRectTransform().Size().y;
    for (std::size_t i = 0; i < _valueCells.size(); ++i) {
        RectTransform& row = _valueCells[i]->Owner().GetRectTransform();
        // Rows go downwards from 0: at a height of 40 the third stands at -80.
        row.SetAnchoredPosition({row.AnchoredPosition().x, -height * static_cast<float>(i)});
        row.Owner().SetActive(i < count);
    }
    RectTransform& cell = Owner().GetRectTransform();
    // The space above the rows, the rows themselves and a margin of 16. With a top offset of -30
    // and two rows of 40 that is 30 + 80 + 16 = 126.
    cell.SetSize({cell.Size().x, -_root->OffsetMax().y + height * static_cast<float>(count) + 16});
}

void UIPlayMapVariableItemCell::Refresh() const {
    if (const auto* key = std::get_if<GlobalVariableKey>(&_variableInfo.Key)) {
        return _valueCells.front()->LoadContents(ValueOf(*key));
    }
    std::size_t row = 0;
    for (const Mid& mid : _variableInfo.Players) {
        const PlayerInfo* player = _playerInfoStorage->TryGetPlayerInfo(mid);
        // A player without info takes up no row, so the next one found follows without a gap.
        if (!player) continue;
        _valueCells[row++]->LoadContents(player->Name, ValueOf(std::get<PlayerScoreKey>(_variableInfo.Key), mid));
    }
}

std::string UIPlayMapVariableItemCell::ValueOf(GlobalVariableKey key) const {
    // Whatever is not an Int is read as a switch. Follow makes the same choice between the events,
    // and the two have to agree.
    const bool isNumber = _variableInfo.Type == PlayVariableType::Int;
    return isNumber ? std::to_string(_globalVariableStorage->GetScore(key))
                    : ToText(_globalVariableStorage->GetSwitch(key));
}

std::string UIPlayMapVariableItemCell::ValueOf(PlayerScoreKey key, const Mid& player) const {
    const bool isNumber = _variableInfo.Type == PlayVariableType::Int;
    return isNumber ? std::to_string(_playMapPlayerVariableStorage->GetPlayerScore(player, key))
                    : ToText(_playMapPlayerVariableStorage->GetPlayerSwitch(player, key));
}

void UIPlayMapVariableItemCell::Describe(ComponentRecord<UIPlayMapVariableItemCell>& record) {
    using Self = UIPlayMapVariableItemCell;
    record.Fields<&Self::_name, &Self::_root, &Self::_valueCell>();
    record.Injects<&Self::_playerInfoStorage, &Self::_globalVariableStorage, &Self::_playMapPlayerVariableStorage>();
}

}
