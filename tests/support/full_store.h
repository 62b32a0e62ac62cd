/*
 * Refuses each text with a StoreError and only counts the numbers, keeping none, so that every
 * lookup finds nothing.
 */
#pragma once

#include "platform/key_value_store.h"

// A device without room for texts; numbers still fit.
class FullStore : public platform::KeyValueStore {
  public:
    bool Exists(const std::string&) const override { return false; }
    std::optional<std::string> FindText(const std::string&) const override { return {}; }
    std::optional<std::int64_t> FindInteger(const std::string&) const override { return {}; }
    void Set(const std::string&, const std::string&) override { throw platform::StoreError("full"); }
    void Set(const std::string&, std::int64_t) override { ++stored; }
    void Remove(const std::string&) override {}
    // Nothing is rolled back: when a text inside throws, the numbers counted before it stay
    // counted.
    void Together(const std::function<void()>& writes) override { writes(); }
    void RemoveAll() override {}
    int stored = 0;
};
