#pragma once

#include "Base/Time/Fwd.h"
#include "Data/Preferences/SeenMarks.h"
#include "Engine/Core/Event.h"
#include "Features/Collections/Fwd.h"
#include "Model/Transactions/Fwd.h"

namespace Nimb::Game {

// The mark of what the player has not looked at yet.
class CollectingBookNewFlagPresenter : public Component {
public:
    // Whether anything is new, a book, or a block.
    enum class Type { GlobalTab, BlockGroup, Block };

    // Of a book or a block.
    void SetKey(int key);
    void SetActive(bool isActive) { _newGo->SetActive(isActive); }
    void DrawNewFlag();

    void OnStart() override;
    void OnEnable() override { DrawNewFlag(); }
    void OnDestroy() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<CollectingBookNewFlagPresenter>& record);

private:
    bool IsNewOnBlockGroup() const;

    Handle<SceneObject> _newGo;
    Type _type = Type::GlobalTab;
    const Data::NewBlockRegistry* _newBlockRegistry = nullptr;
    const Data::UpdateBlockGroupRegistry* _updateBlockGroupRegistry = nullptr;
    const CollectingBookRichTable* _collectingBookRichTable = nullptr;
    const IClock* _clock = nullptr;
    SignalBus* _signalBus = nullptr;
    TransactionNotifier* _transactionNotifier = nullptr;
    int _key = 0;
    Subscriptions _changes;
};

}
