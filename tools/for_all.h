// The same work for many things, on all cores.
#pragma once
#include <atomic>
#include <functional>
#include <iostream>
#include <mutex>
#include <thread>
#include <vector>

namespace tavrelo {

// Returns false when any of them failed, after saying why.
inline bool for_all(std::size_t count, const std::function<void(std::size_t)>& work) {
    std::atomic<std::size_t> next = 0;
    std::atomic<bool> sound = true;
    std::mutex one_speaker;
    {
        std::vector<std::jthread> workers;
        for (unsigned i = 0; i < std::max(std::thread::hardware_concurrency(), 1u); ++i)
            workers.emplace_back([&] {
                for (std::size_t job; (job = next++) < count;) try {
                        work(job);
                    } catch (const std::exception& fault) {
                        std::lock_guard speak(one_speaker);
                        std::cerr << fault.what() << '\n';
                        sound = false;
                    }
            });
    }
    return sound;
}

}  // namespace tavrelo
