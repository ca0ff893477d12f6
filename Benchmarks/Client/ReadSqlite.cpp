/*
 * Times single lookups by key in a SQLite table of 100,000 texts. Prepare builds the database anew
 * and leaves one connection open for all runs, which Cleanup closes.
 */
#include <fmt/format.h>

#include <random>

#include "Benchmarks/Client/BenchmarkDef.h"
#include "Data/Preferences/Sqlite.h"
#include "Engine/Platform/Paths.h"

namespace Nimb::Benchmarks {

namespace {

class ReadSqliteBenchmark : public IBenchmark {
public:
    void Prepare() override {
        const std::filesystem::path file = Engine::Paths::PersistentData() / "benchmark.sqlite";
        // A table left from an earlier run would make CREATE TABLE fail.
        std::filesystem::remove(file);
        Fill(file);
        _readConnection.emplace(file);
        _readConnection->Execute("PRAGMA synchronous = OFF");
        _readConnection->ReadText("PRAGMA journal_mode = MEMORY");
    }
    void Run() override {
        std::uniform_int_distribution<int> any(0, rowCount - 1);
        // Prepared anew on each run, so the time includes compiling the statement.
        auto select = _readConnection->Prepare("SELECT Key, Text FROM TextData WHERE Key = ? LIMIT 1");
        select.Bind(1, KeyOf(any(_random)));
        if (!select.Step()) throw Engine::KeyNotFoundException("A row is missing.");
    }
    void Cleanup() override { _readConnection.reset(); }

private:
    static constexpr int rowCount = 100'000;

    static std::string KeyOf(int number) { return fmt::format("$test.{:06}", number); }

    static void Fill(const std::filesystem::path& file) {
        Data::SqliteConnection connection(file);
        connection.Execute("CREATE TABLE TextData (Key varchar PRIMARY KEY NOT NULL UNIQUE, Text varchar)");
        // One transaction for all rows, as otherwise SQLite would commit each insert by itself.
        connection.Execute("BEGIN");
        for (int i = 0; i < rowCount; ++i) {
            auto insert = connection.Prepare("INSERT INTO TextData (Key, Text) VALUES (?, ?)");
            insert.Bind(1, KeyOf(i));
            insert.Bind(2, "사고로 과제 날린 거 맞아요? 첨부터 반밖에 못 했다거나...");
            insert.Step();
        }
        connection.Execute("COMMIT");
    }

    std::optional<Data::SqliteConnection> _readConnection;
    // The fixed seed makes the order of the looked-up keys the same for each new benchmark object.
    std::mt19937 _random{1};
};

}

std::unique_ptr<IBenchmark> MakeReadSqliteBenchmark(IStructureRepo&) { return std::make_unique<ReadSqliteBenchmark>(); }

}
