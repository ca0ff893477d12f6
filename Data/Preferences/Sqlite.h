#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "Data/Preferences/Fwd.h"
#include "Engine/Core/Errors.h"

struct sqlite3;
struct sqlite3_stmt;

namespace Nimb::Data {

struct SqliteException : Exception {
    SqliteException(const std::string& message, int code) : Exception(message), Code(code) {}
    static SqliteException Damage(const std::string& message);
    // The file's content makes no sense, so that trying again will not help.
    bool IsDamage() const;
    // The file is sound, but a table in it is not what it should be.
    bool IsMismatch() const;

    int Code;
};

class SqliteStatement {
public:
    explicit SqliteStatement(sqlite3_stmt* statement);

    // Parameters count from 1. The values are copied.
    void Bind(int parameter, std::int64_t value);
    void Bind(int parameter, std::string_view text);
    void Bind(int parameter, std::span<const std::uint8_t> bytes);

    // Whether there is a row to look at. Throws a SqliteException.
    bool Step();
    // Columns count from 0. What is absent reads as 0 or as empty.
    std::int64_t GetInteger(int column) const;
    std::string GetText(int column) const;
    std::vector<std::uint8_t> GetBytes(int column) const;

private:
    void Check(int result);

    struct Finalize {
        void operator()(sqlite3_stmt* statement) const;
    };
    std::unique_ptr<sqlite3_stmt, Finalize> _statement;
};

// An open file, which is made when it is missing. All operations throw a SqliteException.
class SqliteConnection {
public:
    explicit SqliteConnection(const std::filesystem::path& file);

    SqliteStatement Prepare(const std::string& sql);
    void Execute(const std::string& sql);
    // Values belong into parameters, never into the text. These are bound in their order.
    template <class First, class... Others>
    SqliteStatement Prepare(const std::string& sql, const First& first, const Others&... others) {
        SqliteStatement statement = Prepare(sql);
        int parameter = 1;
        statement.Bind(parameter, first);
        (statement.Bind(++parameter, others), ...);
        return statement;
    }
    template <class First, class... Others>
    void Execute(const std::string& sql, const First& first, const Others&... others) {
        Prepare(sql, first, others...).Step();
    }
    std::string ReadText(const std::string& sql);
    // After some failures SQLite has done so by itself.
    void TryRollback();
    // Leaves the file and its log as they are when the connection ends.
    void KeepLogOnClose();

private:
    struct Close {
        void operator()(sqlite3* connection) const;
    };
    std::unique_ptr<sqlite3, Close> _connection;
};

}
